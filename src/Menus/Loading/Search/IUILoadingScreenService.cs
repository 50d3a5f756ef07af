namespace Gorvash.Menus;

/// The search for a match, as its screen sees it.
interface IUILoadingScreenService
{
    IGameplayLoadingScreenUIModel GetModel();

    void ActivateSoloMode();

    void CancelMatchMaking();
}

/// Read in every picture.
interface IGameplayLoadingScreenUIModel
{
    /// With the bots that are going to fill the room.
    int CurrentPlayers { get; }

    int MaxPlayers { get; }

    /// What the player's own hero wears.
    string SkinId { get; }
}

/// A room that doesn't change.
sealed record GameplayLoadingScreenUIModel(int CurrentPlayers, int MaxPlayers, string SkinId) : IGameplayLoadingScreenUIModel;
