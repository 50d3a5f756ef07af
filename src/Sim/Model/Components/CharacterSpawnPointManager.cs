namespace Gorvash.Sim;

/// The hero spawn points still free, by player count.
[FrameData(691)]
public partial struct CharacterSpawnPointManager : ISingleton
{
    /// Free spawn points used with four players.
    public FrameList<EntityRef> availableFourPlayerSpawns;
    /// Free spawn points used with one player.
    public FrameList<EntityRef> availableSinglePlayerSpawns;
    /// Free spawn points used with three players.
    public FrameList<EntityRef> availableThreePlayerSpawns;
    /// Free spawn points used with two players.
    public FrameList<EntityRef> availableTwoPlayerSpawns;
}
