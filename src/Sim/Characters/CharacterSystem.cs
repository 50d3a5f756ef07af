using static Gorvash.Sim.eGameplayCurrencyType;

namespace Gorvash.Sim;

/// Chips whom a rival's ultimate strikes, pays whoever cracks a hero or breaks it, and takes a broken one apart.
public sealed class CharacterSystem : SignalSystem, ISignalOnEntityDamage, ISignalOnEntityDefeated
{
    public void OnEntityDamage(Frame frame, EntityRef target, FP damageApplied, EntityRef creator, EntityRef sourceOfDamage)
    {
        if (sourceOfDamage == target || !frame.Has<Character>(target)) return;
        if (!frame.TryGet<CharacterCurrencies>(sourceOfDamage, out var purse)) return;
        if (CharacterCommonData.Of(frame) is not { } common) return;

        if (frame.TryGet<PlayerLink>(sourceOfDamage, out var rival))
            frame.Get<Character>(target).StruckOff[rival.Value.PlayerRef] += damageApplied;

        var isOfAnUltimate = DefinitiveTechnique.TryGetBehind(frame, creator, out _);
        if (isOfAnUltimate && common.SecondsChipped > 0 && frame.TryGet<AlteredStatesController>(target, out var states))
            states.Value.Apply(frame, sourceOfDamage, sourceOfDamage, target, eAlteredStateType.Chipped, common.SecondsChipped);
        if (common.ShareToACrack > 0) PayForCracks(frame, common, target, damageApplied, sourceOfDamage, ref purse.Value);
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

    static void PayForCracks(
        Frame frame, CharacterCommonData common, EntityRef target, FP damageApplied, EntityRef striker, ref CharacterCurrencies purse)
    {
        var shard = StatusStatsHelper.GetMaxValue(frame, target, EStatusStatType.Health) * common.ShareToACrack;
        var left = Health.GetCurrentHealth(frame, target);
        var cracks = FPMath.Ceiling((left + damageApplied) / shard).AsInt - FPMath.Ceiling(left / shard).AsInt;
        if (cracks <= 0) return;

        purse.OnEntityDefeatedAndProducedCurrency(frame, target, SOULS, cracks * common.SoulsOnCrack);
        purse.OnEntityDefeatedAndProducedCurrency(frame, target, POINTS, cracks * common.PointsOnCrack);

        if (Health.GetShareLeft(frame, target) >= Health.GetShareLeft(frame, striker)) return;

        var mending = StatusStatsHelper.OneTime(EStatusStatType.Health, EOperation.AddPercentage, cracks * common.HealthOnCrack);
        StatusStatsHelper.AddModifier(frame, striker, striker, striker, mending);
    }
}

public interface ISignalOnSpawnCharacter : ISignal
{
    void OnSpawnCharacter(Frame frame, EntityRef character);
}

[Event(9)]
public readonly partial record struct EventCharacterSpawned(EntityRef character);
