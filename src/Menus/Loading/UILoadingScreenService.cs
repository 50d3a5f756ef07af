using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>What the loading screen needs from the search for a match.</summary>
interface IUILoadingScreenService
{
    IGameplayLoadingScreenUIModel GetModel();

    void ActivateSoloMode();

    void CancelMatchMaking();
}

/// <summary>What the loading screen shows. It is read in every picture, so the values may change.</summary>
interface IGameplayLoadingScreenUIModel
{
    /// <summary>The number of players found so far, including the bots that will fill the room.</summary>
    int CurrentPlayers { get; }

    int MaxPlayers { get; }

    /// <summary>The id of the skin of the player's own hero.</summary>
    string SkinId { get; }

    /// <summary>The ids of the other players' skins. Before the match, they are known only in a party.</summary>
    IReadOnlyList<string?> OtherSkins => [];
}

/// <summary>A model whose values don't change.</summary>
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
        /// <summary>At least 1, because the player counts even before there is a room.</summary>
        public int CurrentPlayers => Math.Max(matchmaking.PlayersInRoomCount, 1);

        public int MaxPlayers => MatchmakingService.MaxPlayers;

        public string SkinId => skinId;
    }
}
