namespace Gorvash.Server;

/// Who has the game open. For the relay's thread, on which the chat keeps it.
sealed class Attendance
{
    readonly Dictionary<string, string> _nicks = [];

    public void Enter(RelayPeer peer) => _nicks[peer.PlayerId] = peer.Nick;

    public void Leave(RelayPeer peer) => _nicks.Remove(peer.PlayerId);

    /// None for somebody who isn't there.
    public string? NickOf(string playerId) => _nicks.GetValueOrDefault(playerId);
}
