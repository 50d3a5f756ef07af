namespace Gorvash.Sim;

/// <summary>Walls closed or opened by player count.</summary>
[FrameData(883)]
public partial struct PlayerWallsManager : ISingleton
{
    /// <summary>Wall entities used with two players.</summary>
    public FrameList<EntityRef> wallsFor2Players;
    /// <summary>Wall entities used with three players.</summary>
    public FrameList<EntityRef> wallsFor3Players;
    /// <summary>Wall entities used with four players.</summary>
    public FrameList<EntityRef> wallsFor4Players;
}

/// <summary>The more heroes there are, the more of the arena opens when the fight begins.</summary>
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
