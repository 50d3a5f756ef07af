namespace Gorvash.Server;

/// <summary>Finds players in a room who send nothing any more, because their connection is dead or their game hangs.</summary>
sealed class Sleepers
{
    /// <summary>The time between two looks. Silence is counted in looks, since a server that was held up has heard nobody.</summary>
    public static readonly TimeSpan TimeBetweenLooks = TimeSpan.FromMilliseconds(250);

    /// <summary>Five seconds.</summary>
    const int MostSilentLooks = 20;

    readonly Dictionary<RelayPeer, int> _silentLooks = [];

    public void Hear(RelayPeer peer) => _silentLooks[peer] = 0;

    public void Forget(RelayPeer peer) => _silentLooks.Remove(peer);

    /// <summary>Returns whether the player has been silent for too long. Call it once in each look, for all who are waited for.</summary>
    public bool IsAsleep(RelayPeer peer) => (_silentLooks[peer] = _silentLooks.GetValueOrDefault(peer) + 1) > MostSilentLooks;
}
