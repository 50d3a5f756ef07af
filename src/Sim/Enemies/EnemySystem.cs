using static Gorvash.Sim.eGameplayCurrencyType;

namespace Gorvash.Sim;

/// <summary>Moves the enemies, and pays for the defeated ones.</summary>
public sealed class EnemySystem : SystemBase, ISignalOnEntityDefeated
{
    public override void Tick(Frame frame)
    {
        if (GameHelper.ShouldBePaused(frame)) return;

        // Only enemies move in this loop, so the heroes' positions are read once for all of them.
        var lures = Lure.All(frame);
        foreach (var enemy in frame.With<Enemy, Stats>()) frame.Get<Enemy>(enemy).Tick(frame, enemy, lures);
    }

    public void OnEntityDefeated(Frame frame, EntityRef target, EntityRef sourceOfLastDamage)
    {
        if (!frame.TryGet<Enemy>(target, out var enemy)) return;

        if (frame.TryGet<CharacterCurrencies>(sourceOfLastDamage, out var purse) && enemy.Value.GetEnemyData(frame) is { } data)
        {
            purse.Value.OnEntityDefeatedAndProducedCurrency(frame, target, SOULS, data.SoulsOnDefeat);
            purse.Value.OnEntityDefeatedAndProducedCurrency(frame, target, POINTS, data.PointsOnDefeat);
        }
        Enemy.Dispose(frame, target);
    }
}

[Event(16)]
public readonly partial record struct EventEnemySpawned(EntityRef enemy, QStringUtf8_27 DataId);
