using static Gorvash.Sim.eGameplayCurrencyType;

namespace Gorvash.Sim;

/// Pays whoever cracks a hero or breaks it, and takes a broken one apart.
public sealed class CharacterSystem : SignalSystem, ISignalOnEntityDamage, ISignalOnEntityDefeated
{
    public void OnEntityDamage(Frame frame, EntityRef target, FP damageApplied, EntityRef creator, EntityRef sourceOfDamage)
    {
        if (sourceOfDamage == target || !frame.Has<Character>(target)) return;
        if (!frame.TryGet<CharacterCurrencies>(sourceOfDamage, out var purse)) return;
        if (CharacterCommonData.Of(frame) is not { ShareToACrack.Raw: > 0 } common) return;

        var shard = StatusStatsHelper.GetMaxValue(frame, target, EStatusStatType.Health) * common.ShareToACrack;
        var left = Health.GetCurrentHealth(frame, target);
        var cracks = FPMath.Ceiling((left + damageApplied) / shard).AsInt - FPMath.Ceiling(left / shard).AsInt;
        if (cracks <= 0) return;

        purse.Value.OnEntityDefeatedAndProducedCurrency(frame, target, SOULS, cracks * common.SoulsOnCrack);
        purse.Value.OnEntityDefeatedAndProducedCurrency(frame, target, POINTS, cracks * common.PointsOnCrack);

        var mending = StatusStatsHelper.OneTime(EStatusStatType.Health, EOperation.AddPercentage, cracks * common.HealthOnCrack);
        StatusStatsHelper.AddModifier(frame, sourceOfDamage, sourceOfDamage, sourceOfDamage, mending);
    }

    public void OnEntityDefeated(Frame frame, EntityRef target, EntityRef sourceOfLastDamage)
    {
        if (!frame.Has<Character>(target)) return;

        if (frame.TryGet<CharacterCurrencies>(sourceOfLastDamage, out var purse) && CharacterCommonData.Of(frame) is { } common)
        {
            purse.Value.OnEntityDefeatedAndProducedCurrency(frame, target, SOULS, common.CharacterSoulsOnDefeat.AsInt);
            purse.Value.OnEntityDefeatedAndProducedCurrency(frame, target, POINTS, common.CharacterPointsOnDefeat.AsInt);
        }
        Character.Dispose(frame, target);
    }
}

public interface ISignalOnSpawnCharacter : ISignal
{
    void OnSpawnCharacter(Frame frame, EntityRef character);
}

[Event(9)]
public readonly partial record struct EventCharacterSpawned(EntityRef character);
