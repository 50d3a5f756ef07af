namespace Gorvash.Sim;

/// Final positions: number of players and heroes defeated so far.
[FrameData(881)]
public partial struct PlayerPositions : ISingleton
{
    /// Number of players in the match.
    public int playerCount;
    /// Heroes in the order they were defeated.
    [AllocatedOnAdd] public FrameList<EntityRef> playersDefeated;
}
