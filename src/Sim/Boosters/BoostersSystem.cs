namespace Gorvash.Sim;

/// Boosters appear when the schedule says so, go to the hero who touches them, and vanish when nobody does.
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
