namespace Gorvash.Sim;

/// <summary>A booster pick-up lying in the arena.</summary>
[FrameData(619)]
public partial struct Booster : IComponent
{
    public EntityRef Self;
    /// <summary>The spawner that created the booster.</summary>
    public EntityRef Spawner;
    /// <summary>Countdown until the booster disappears.</summary>
    public Timer Timer;
    /// <summary>Id of the booster's `BoosterData`.</summary>
    public QStringUtf8_27 DataId;

    public void Initialize(Frame frame, EntityRef spawner)
    {
        Timer.SetMaxTime(frame.FindDynamic<BoosterData>(DataId)?.lifeTime ?? 0);
        Spawner = spawner;
    }

    public void Update(Frame frame)
    {
        Timer.Tick(frame);
        if (!Timer.HasFinished) return;

        StartSpawnerCooldown(frame);
        frame.Destroy(Self);
    }

    /// <summary>Applies the booster to a hero who touches it. Removes it from the arena even if it has no effect on that hero.</summary>
    public readonly void Trigger(Frame frame, EntityRef character)
    {
        if (TryApplyBooster(frame, character))
        {
            frame.Signals.OnBoosterPicked(Self, character);
            StartSpawnerCooldown(frame);
            frame.Events.BoosterPicked(character, DataId);
        }
        frame.Destroy(Self);
    }

    readonly bool TryApplyBooster(Frame frame, EntityRef character)
    {
        if (!frame.TryGet<AlteredStatesController>(character, out var states)) return false;
        if (frame.FindDynamic<BoosterData>(DataId) is not { } data) return false;

        states.Value.Apply(frame, Self, Self, character, data.alteredStateType, data.duration);
        return true;
    }

    readonly void StartSpawnerCooldown(Frame frame)
    {
        if (frame.TryGet<BoosterSpawner>(Spawner, out var spawner)) spawner.Value.StartBoosterCooldown(frame);
    }
}

/// <summary>What one kind of booster gives, and how long it waits to be taken.</summary>
[AssetKind(163)]
public sealed class BoosterData : Asset
{
    public string id = "";
    public eAlteredStateType alteredStateType;
    /// <summary>How long the altered state lasts on the hero, in seconds.</summary>
    public FP duration;
    /// <summary>How long the booster stays in the arena, in seconds.</summary>
    public int lifeTime;
}

/// <summary>Spawns boosters on scheduled signals, gives them to heroes who touch them, and removes them when their time is up.</summary>
public sealed class BoostersSystem : GameplaySystem<Booster>, ISignalOnScheduledSignal, ISignalOnTriggerEnter2D
{
    public static ReadOnlySpan<byte> SpawnSignal => "BOOSTERS_SPAWN_"u8;

    public void OnScheduledSignal(Frame frame, QStringUtf8_27 scheduledSignal)
    {
        if (scheduledSignal.Span.IndexOf(SpawnSignal) >= 0 && frame.TryGetSingleton<BoosterSpawnersManager>(out var manager))
            manager.Value.TriggerSpawn(frame, frame.Global.BoosterSpawnMoments++);
    }

    protected override void Tick(Frame frame, EntityRef entity, ref Booster booster) => booster.Update(frame);

    public void OnTriggerEnter2D(Frame frame, EntityRef trigger, EntityRef other)
    {
        if (frame.TryGet<Booster>(trigger, out var booster) && frame.Has<PlayerLink>(other)) booster.Value.Trigger(frame, other);
    }
}

public interface ISignalOnBoosterPicked : ISignal
{
    void OnBoosterPicked(Frame frame, EntityRef booster, EntityRef character);
}

[Event(45)]
public readonly partial record struct EventBoosterPicked(EntityRef character, QStringUtf8_27 boosterID);

[Event(46)]
public readonly partial record struct EventBoosterSpawnerOnCooldown(EntityRef spawner, bool isOnCooldown);
