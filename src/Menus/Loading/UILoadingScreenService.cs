using Gorvash.Client;
using Gorvash.Economy;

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

sealed class UILoadingScreenService(
    MultiplayerMachine machine,
    MatchmakingService matchmaking,
    MultiplayerClientService client,
    PartyService party) : IUILoadingScreenService
{
    public IGameplayLoadingScreenUIModel GetModel()
    {
        var skinId = client.Hero.SkinId ?? "";
        if (party.RecreatingRoomModel is not { Players: var members }) return new LiveRoom(matchmaking, skinId);

        return new GameplayLoadingScreenUIModel(members.Count, members.Count, skinId)
        {
            OtherSkins = [.. members.Where(member => member.UserId != client.GetClientId()).Select(member => member.SelectedSkin)],
        };
    }

    public void ActivateSoloMode() => machine.ActivateSoloMode();

    public void CancelMatchMaking() => machine.CancelMatchmaking();

    sealed class LiveRoom(MatchmakingService matchmaking, string skinId) : IGameplayLoadingScreenUIModel
    {
        /// The player counts before there is a room.
        public int CurrentPlayers => Math.Max(matchmaking.PlayersInRoomCount, 1);

        public int MaxPlayers => MatchmakingService.MaxPlayers;

        public string SkinId => skinId;
    }
}
