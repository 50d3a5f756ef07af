namespace Gorvash.Server;

/// <summary>
/// Finds players who send nothing any more, because their connection is dead, or because their game hangs while the connection still works.
/// </summary>
sealed class Sleepers
{
    /// <summary>
    /// The time between two checks. Silence is counted in checks, not measured: while the server itself was held up, it could hear nobody.
    /// </summary>
    public static readonly TimeSpan TimeBetweenLooks = TimeSpan.FromMilliseconds(250);

    /// <summary>Five seconds.</summary>
    const int MostSilentLooks = 20;

    readonly Dictionary<RelayPeer, int> _silentLooks = [];

    public void Hear(RelayPeer peer) => _silentLooks[peer] = 0;

    public void Forget(RelayPeer peer) => _silentLooks.Remove(peer);

    /// <summary>
    /// Returns whether the player has been silent for too long. Must be called once in each check, for every player for whom others wait.
    /// </summary>
    public bool IsAsleep(RelayPeer peer) => (_silentLooks[peer] = _silentLooks.GetValueOrDefault(peer) + 1) > MostSilentLooks;
}
