using static Gorvash.Sim.eGameplayCurrencyType;

namespace Gorvash.Sim;

/// <summary>Rewards whoever defeats a hero, and frees what the defeated hero held.</summary>
public sealed class CharacterSystem : SignalSystem, ISignalOnEntityDefeated
{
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
