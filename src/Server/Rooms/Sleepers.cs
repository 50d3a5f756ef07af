namespace Gorvash.Server;

/// Finds those in a room who send nothing any more, be it that their line is dead or that their game hangs behind a line that lives.
sealed class Sleepers
{
    /// Silence is counted in looks, not timed: while the server itself stood still, it heard nobody.
    public static readonly TimeSpan TimeBetweenLooks = TimeSpan.FromMilliseconds(250);

    /// Five seconds.
    const int MostSilentLooks = 20;

    readonly Dictionary<RelayPeer, int> _silentLooks = [];

    public void Hear(RelayPeer peer) => _silentLooks[peer] = 0;

    public void Forget(RelayPeer peer) => _silentLooks.Remove(peer);

    /// Call it once in each look, for everybody who is waited for.
    public bool IsAsleep(RelayPeer peer) => (_silentLooks[peer] = _silentLooks.GetValueOrDefault(peer) + 1) > MostSilentLooks;
}
