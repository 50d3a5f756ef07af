using System.Runtime.CompilerServices;

namespace Gorvash.Sim;

/// <summary>The booster spawners for each player count, and which of the two announced spawns have taken place.</summary>
[FrameData(641)]
public partial struct BoosterSpawnersManager : ISingleton
{
    /// <summary>Spawner groups for 2, 3 and 4 players (index = player count - 2).</summary>
    public InlineArray3<BoosterSpawnersGroup> BoosterSpawnersForXPlayers;
    /// <summary>Whether the first and the second booster spawn have taken place.</summary>
    public InlineArray2<bool> IsPhaseTriggered;
    /// <summary>Ids of the booster data assets that may appear.</summary>
    public FrameList<QStringUtf8_27> PossibleBoosters;

    /// <summary>
    /// Spawns the boosters of a scheduled moment, counted from 0. Moments after
    /// the second one also spawn boosters, but spawners don't announce them.
    /// </summary>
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

/// <summary>The booster spawners used for one player count.</summary>
[FrameData(397)]
public partial struct BoosterSpawnersGroup
{
    /// <summary>Spawner entities of the group.</summary>
    public FrameList<EntityRef> BoosterSpawners;
}

/// <summary>A place where boosters appear.</summary>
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

    /// <summary>Tells the view that the spawner is empty, and whether another booster will follow.</summary>
    public readonly void StartBoosterCooldown(Frame frame)
    {
        if (frame.TryGetSingleton<BoosterSpawnersManager>(out var manager))
            frame.Events.BoosterSpawnerOnCooldown(Self, !manager.Value.HasSpawnedAllBoosters(frame));
    }
}
