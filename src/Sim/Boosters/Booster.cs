namespace Gorvash.Sim;

/// A booster pick-up lying in the arena.
[FrameData(619)]
public partial struct Booster : IComponent
{
    public EntityRef Self;
    /// The spawner it came from.
    public EntityRef Spawner;
    /// Countdown of its life in the arena.
    public Timer Timer;
    /// Id of its booster data asset.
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

    /// Whoever touches it uses it up, even one to whom it can give nothing.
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
