using Gorvash.Client.Online;

namespace Gorvash.Menus;

sealed class UILoadingScreenService(MultiplayerMachine machine, MatchmakingService matchmaking, MultiplayerClientService client)
    : IUILoadingScreenService
{
    public IGameplayLoadingScreenUIModel GetModel() => new LiveRoom(matchmaking, client.Hero.SkinId ?? "");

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
