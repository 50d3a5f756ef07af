using Gorvash.Client;

namespace Gorvash.Menus;

enum eMatchControlState { PLAY, READY, CANCEL, WAITING, IN_MATCH }

sealed record MatchControlUIModel(eMatchControlState State, bool ShouldShowWidget = true, bool ShouldShowPlayMessage = false)
{
    /// While a party is being joined or left.
    public bool IsPlayLocked { get; init; }

    public static eMatchControlState StateOf(PartyService party) => party switch
    {
        { IsLocalPlayerInParty: false } => eMatchControlState.PLAY,
        { IsLocalPlayerReady: true } => eMatchControlState.CANCEL,
        { PlayersInRoomAmount: < 2 } => eMatchControlState.WAITING,
        { IsAnyMemberPlaying: true } => eMatchControlState.IN_MATCH,
        _ => eMatchControlState.READY,
    };
}
