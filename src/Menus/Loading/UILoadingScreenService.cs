using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>The search for a match, as its screen sees it.</summary>
interface IUILoadingScreenService
{
    IGameplayLoadingScreenUIModel GetModel();

    void ActivateSoloMode();

    void CancelMatchMaking();
}

/// <summary>Read in every picture.</summary>
interface IGameplayLoadingScreenUIModel
{
    /// <summary>With the bots that are going to fill the room.</summary>
    int CurrentPlayers { get; }

    int MaxPlayers { get; }

    /// <summary>What the player's own hero wears.</summary>
    string SkinId { get; }

    /// <summary>What the others wear. Only a party knows that before the match.</summary>
    IReadOnlyList<string?> OtherSkins => [];
}

/// <summary>A room that doesn't change.</summary>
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
        /// <summary>The player counts before there is a room.</summary>
        public int CurrentPlayers => Math.Max(matchmaking.PlayersInRoomCount, 1);

        public int MaxPlayers => MatchmakingService.MaxPlayers;

        public string SkinId => skinId;
    }
}
