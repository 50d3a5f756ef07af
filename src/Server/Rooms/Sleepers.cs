namespace Gorvash.Server;

/// <summary>Finds those in a room who send nothing any more, be it that their line is dead or that their game hangs behind a line that lives.</summary>
sealed class Sleepers
{
    /// <summary>Silence is counted in looks, not timed: while the server itself stood still, it heard nobody.</summary>
    public static readonly TimeSpan TimeBetweenLooks = TimeSpan.FromMilliseconds(250);

    /// <summary>Five seconds.</summary>
    const int MostSilentLooks = 20;

    readonly Dictionary<RelayPeer, int> _silentLooks = [];

    public void Hear(RelayPeer peer) => _silentLooks[peer] = 0;

    public void Forget(RelayPeer peer) => _silentLooks.Remove(peer);

    /// <summary>Call it once in each look, for everybody who is waited for.</summary>
    public bool IsAsleep(RelayPeer peer) => (_silentLooks[peer] = _silentLooks.GetValueOrDefault(peer) + 1) > MostSilentLooks;
}
