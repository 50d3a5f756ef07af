using System.Runtime.CompilerServices;

namespace Gorvash.Sim;

/// Which booster spawners are used for the player count, and the phases already served.
[FrameData(641)]
public partial struct BoosterSpawnersManager : ISingleton
{
    /// Spawner groups for 2, 3 and 4 players (index = player count - 2).
    public InlineArray3<BoosterSpawnersGroup> BoosterSpawnersForXPlayers;
    /// Whether the first and the second booster spawn have taken place.
    public InlineArray2<bool> IsPhaseTriggered;
    /// Ids of the booster data assets that may appear.
    public FrameList<QStringUtf8_27> PossibleBoosters;
}

/// The booster spawners used for one player count.
[FrameData(397)]
public partial struct BoosterSpawnersGroup
{
    /// Spawner entities of the group.
    public FrameList<EntityRef> BoosterSpawners;
}
