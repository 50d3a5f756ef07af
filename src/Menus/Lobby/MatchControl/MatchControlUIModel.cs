namespace Gorvash.Menus;

enum eMatchControlState { PLAY, READY, CANCEL, WAITING, IN_MATCH }

/// The party, as the lobby needs to know it. Where nobody answers, the player is alone.
interface ILobbyParty
{
    bool IsLocalPlayerInParty { get; }

    bool IsLocalPlayerReady { get; }

    int PlayersInRoomAmount { get; }

    bool IsAnyMemberPlaying { get; }

    void SetLocalPlayerIsReady(bool isReady);
}

sealed record MatchControlUIModel(eMatchControlState State, bool ShouldShowWidget = true, bool ShouldShowPlayMessage = false)
{
    public static eMatchControlState StateOf(ILobbyParty? party) => party switch
    {
        not { IsLocalPlayerInParty: true } => eMatchControlState.PLAY,
        { IsLocalPlayerReady: true } => eMatchControlState.CANCEL,
        { PlayersInRoomAmount: < 2 } => eMatchControlState.WAITING,
        { IsAnyMemberPlaying: true } => eMatchControlState.IN_MATCH,
        _ => eMatchControlState.READY,
    };
}
