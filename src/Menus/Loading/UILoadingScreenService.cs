using Gorvash.Client;

namespace Gorvash.Menus;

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
            OtherSkins = [.. members.Where(member => member.UserId != client.ClientId).Select(member => member.SelectedSkin)],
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
