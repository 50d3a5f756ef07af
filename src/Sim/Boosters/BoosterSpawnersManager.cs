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

    /// The moments are counted from 0. Those after the second still spawn, but no spawner has promised them.
    public void TriggerSpawn(Frame frame, int moment)
    {
        if (IsAlone(frame)) return;

        SpawnBoosters(frame, GetBoosterSpawnGroupForCurrentPlayers(frame));
        if (moment < 2) IsPhaseTriggered[moment] = true;
    }

    public readonly BoosterSpawnersGroup GetBoosterSpawnGroupForCurrentPlayers(Frame frame) =>
        BoosterSpawnersForXPlayers[Math.Clamp(frame.Global.ExpectedPlayerCount - 2, 0, 2)];

    public readonly bool HasSpawnedAllBoosters(Frame frame) => IsAlone(frame) || (IsPhaseTriggered[0] && IsPhaseTriggered[1]);

    public readonly void StartBoostersCooldown(Frame frame)
    {
        if (IsAlone(frame)) return;

        foreach (var spawner in frame.Resolve(GetBoosterSpawnGroupForCurrentPlayers(frame).BoosterSpawners))
            frame.Get<BoosterSpawner>(spawner).StartBoosterCooldown(frame);
    }

    readonly void SpawnBoosters(Frame frame, BoosterSpawnersGroup group)
    {
        var kinds = frame.Resolve(PossibleBoosters);
        if (kinds.Count == 0) return;

        foreach (var spawner in frame.Resolve(group.BoosterSpawners))
            frame.Get<BoosterSpawner>(spawner).SpawnBooster(frame, kinds[frame.RNG.Next(0, kinds.Count)]);
    }

    static bool IsAlone(Frame frame) => frame.Global.ExpectedPlayerCount < 2;
}

/// The booster spawners used for one player count.
[FrameData(397)]
public partial struct BoosterSpawnersGroup
{
    /// Spawner entities of the group.
    public FrameList<EntityRef> BoosterSpawners;
}

/// A place where boosters appear.
[FrameData(631)]
public partial struct BoosterSpawner : IComponent
{
    public const string PrototypeFolder = "Resources/DB/Boosters/";

    public EntityRef Self;

    public readonly void SpawnBooster(Frame frame, QStringUtf8_27 name)
    {
        if (frame.FindPrototype(PrototypeFolder, name) is not { } prototype)
        {
            if (frame.IsVerified) Log.Error($"#Boosters# There is no prototype '{name}' in {PrototypeFolder}. Check the map's boosters.");
            return;
        }

        var booster = frame.Create(prototype);
        frame.Get<Transform2D>(booster).Position = frame.Get<Transform2D>(Self).Position;
        frame.Get<Booster>(booster).Initialize(frame, Self);
        frame.Events.BoosterSpawnerOnCooldown(Self, isOnCooldown: false);
    }

    /// The spawner is empty; it shows whether another booster is still to come.
    public readonly void StartBoosterCooldown(Frame frame)
    {
        if (frame.TryGetSingleton<BoosterSpawnersManager>(out var manager))
            frame.Events.BoosterSpawnerOnCooldown(Self, !manager.Value.HasSpawnedAllBoosters(frame));
    }
}
