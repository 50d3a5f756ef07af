using Gorvash.Client.Online;

namespace Gorvash.Menus;

sealed class MatchResultsUIService(MultiplayerCachedInfoService lastMatch, MultiplayerMachine solo, PartyMultiplayerMachine party)
{
    /// The report of the last match has been answered, well or badly.
    public bool AreMatchResultsReady => (lastMatch.HasPlayedWithParty ? party : (MatchMachine)solo).IsLastMatchResultReceivedActive;
}
