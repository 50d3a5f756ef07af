using System.Runtime.CompilerServices;

namespace Gorvash.Sim;

/// <summary>A hero's in-match currencies (souls and points).</summary>
[FrameData(661)]
public partial struct CharacterCurrencies : IComponent
{
    /// <summary>The hero entity.</summary>
    public EntityRef Self;
    /// <summary>One `GameplayCurrency` per `eGameplayCurrencyType` (index = type value).</summary>
    public InlineArray2<GameplayCurrency> Currencies;

    public void Initialize(int souls, int points)
    {
        Currencies[(int)eGameplayCurrencyType.SOULS] = new GameplayCurrency { type = eGameplayCurrencyType.SOULS, value = souls };
        Currencies[(int)eGameplayCurrencyType.POINTS] = new GameplayCurrency { type = eGameplayCurrencyType.POINTS, value = points };
    }

    public readonly GameplayCurrency GetCurrency(eGameplayCurrencyType type) => Currencies[(int)type];

    public readonly int GetAmount(eGameplayCurrencyType type) => GetCurrency(type).value;

    public readonly bool HasEnough(eGameplayCurrencyType type, int amount) => GetAmount(type) >= amount;

    public void AddAmount(Frame frame, eGameplayCurrencyType type, int amount)
    {
        Currencies[(int)type].AddAmount(amount);
        frame.Signals.OnCharacterCurrencyAdded(Self, type, amount);
        frame.Events.CharacterCurrencyAdded(Self, type, amount);
    }

    /// <summary>Subtracts the amount, even if the result is negative. Callers that spend check `HasEnough` first.</summary>
    public void RemoveAmount(Frame frame, eGameplayCurrencyType type, int amount)
    {
        Currencies[(int)type].RemoveAmount(amount);
        frame.Signals.OnCharacterCurrencyRemoved(Self, type, amount);
        frame.Events.CharacterCurrencyRemoved(Self, type, amount);
    }

    /// <summary>
    /// Rewards the hero for a defeat. The hero's soul bonus is added to
    /// souls; a negative bonus can reduce the reward, but not below zero.
    /// </summary>
    public void OnEntityDefeatedAndProducedCurrency(Frame frame, EntityRef defeated, eGameplayCurrencyType type, FP amount)
    {
        if (type == eGameplayCurrencyType.SOULS) amount += StatsHelper.GetCurrentValueWithModifiers(frame, Self, EStatType.SoulBonus);

        var reward = FPMath.Max(0, amount).AsInt;
        AddAmount(frame, type, reward);
        frame.Events.EntityDefeatedProducedCurrency(defeated, Self, CurrenciesHelper.PositionOf(frame, defeated), reward, type);
    }
}

/// <summary>One in-match currency amount.</summary>
[FrameData(421)]
public partial record struct GameplayCurrency
{
    public eGameplayCurrencyType type;
    public int value;

    public void AddAmount(int amount) => value += amount;

    public void RemoveAmount(int amount) => value -= amount;
}

/// <summary>What a hero earns within one match.</summary>
public enum eGameplayCurrencyType
{
    SOULS = 0,
    POINTS = 1,
}

public static class CurrenciesHelper
{
    /// <summary>Moves up to `amount` from the victim to the thief. Returns false if the victim has nothing.</summary>
    public static bool OnCharacterCurrencySteal(Frame frame, EntityRef thief, EntityRef victim, eGameplayCurrencyType type, int amount)
    {
        if (!frame.TryGet<CharacterCurrencies>(victim, out var from) || !frame.TryGet<CharacterCurrencies>(thief, out var to))
            return false;

        var stolen = Math.Min(from.Value.GetAmount(type), amount);
        if (stolen == 0) return false;

        from.Value.RemoveAmount(frame, type, stolen);
        to.Value.AddAmount(frame, type, stolen);
        frame.Events.HeroStoleCurrency(thief, victim, type, stolen, PositionOf(frame, victim));
        return true;
    }

    /// <summary>Returns the position from which the view lets the souls or points fly.</summary>
    internal static FPVector2 PositionOf(Frame frame, EntityRef entity) =>
        frame.TryGet<Transform2D>(entity, out var transform) ? transform.Value.Position : default;
}

public interface ISignalOnCharacterCurrencyAdded : ISignal
{
    void OnCharacterCurrencyAdded(Frame frame, EntityRef character, eGameplayCurrencyType type, int amountAdded);
}

public interface ISignalOnCharacterCurrencyRemoved : ISignal
{
    void OnCharacterCurrencyRemoved(Frame frame, EntityRef character, eGameplayCurrencyType type, int amountRemoved);
}

[Event(10)]
public readonly partial record struct EventCharacterCurrencyAdded(EntityRef character, eGameplayCurrencyType type, int amountAdded);

[Event(11)]
public readonly partial record struct EventCharacterCurrencyRemoved(EntityRef character, eGameplayCurrencyType type, int amountRemoved);

/// <summary>A hero has received souls or points for defeating a foe or another hero.</summary>
[Event(12)]
public readonly partial record struct EventEntityDefeatedProducedCurrency(
    EntityRef entityProducer, EntityRef entityReceiver, FPVector2 deathPosition, int amountReceived,
    eGameplayCurrencyType currencyProduced);

[Event(13)]
public readonly partial record struct EventHeroStoleCurrency(
    EntityRef thief, EntityRef victim, eGameplayCurrencyType currency, int amountToSteal, FPVector2 lastVictimPosition);
