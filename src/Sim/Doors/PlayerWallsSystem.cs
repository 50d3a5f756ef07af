namespace Gorvash.Sim;

/// <summary>Walls that open or stay closed depending on the number of players.</summary>
[FrameData(883)]
public partial struct PlayerWallsManager : ISingleton
{
    /// <summary>Walls that open if there are two or more players.</summary>
    public FrameList<EntityRef> wallsFor2Players;
    /// <summary>Walls that open if there are three or more players.</summary>
    public FrameList<EntityRef> wallsFor3Players;
    /// <summary>Walls that open if there are four players.</summary>
    public FrameList<EntityRef> wallsFor4Players;
}

/// <summary>Opens walls when the fight begins: the more players there are, the larger the arena.</summary>
public sealed class PlayerWallsSystem : SignalSystem, ISignalPlayerWallOpen
{
    public void PlayerWallOpen(Frame frame)
    {
        if (!frame.TryGetSingleton<PlayerWallsManager>(out var found)) return;

        var walls = found.Value;
        ForceCloseWalls(frame, walls.wallsFor2Players);
        ForceCloseWalls(frame, walls.wallsFor3Players);
        ForceCloseWalls(frame, walls.wallsFor4Players);

        var players = Math.Max(frame.PlayerCount, frame.Global.ExpectedPlayerCount);
        if (players >= 2) OpenWalls(frame, walls.wallsFor2Players);
        if (players >= 3) OpenWalls(frame, walls.wallsFor3Players);
        if (players >= 4) OpenWalls(frame, walls.wallsFor4Players);
    }

    static void ForceCloseWalls(Frame frame, FrameList<EntityRef> walls)
    {
        foreach (var wall in frame.Resolve(walls)) frame.Get<DoorCollider>(wall).ForceCloseRegion(frame);
    }

    static void OpenWalls(Frame frame, FrameList<EntityRef> walls)
    {
        foreach (var wall in frame.Resolve(walls)) frame.Get<DoorCollider>(wall).Open(frame);
    }
}
