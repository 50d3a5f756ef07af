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

    /// What the others wear. Only a party knows that before the match.
    IReadOnlyList<string?> OtherSkins => [];
}

/// A room that doesn't change.
sealed record GameplayLoadingScreenUIModel(int CurrentPlayers, int MaxPlayers, string SkinId) : IGameplayLoadingScreenUIModel
{
    public IReadOnlyList<string?> OtherSkins { get; init; } = [];
}
