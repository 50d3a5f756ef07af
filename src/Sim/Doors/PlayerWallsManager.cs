namespace Gorvash.Sim;

/// Walls closed or opened by player count.
[FrameData(883)]
public partial struct PlayerWallsManager : ISingleton
{
    /// Wall entities used with two players.
    public FrameList<EntityRef> wallsFor2Players;
    /// Wall entities used with three players.
    public FrameList<EntityRef> wallsFor3Players;
    /// Wall entities used with four players.
    public FrameList<EntityRef> wallsFor4Players;
}
