using System.Runtime.CompilerServices;

namespace Gorvash.Sim;

/// A hero's in-match currencies (souls and points).
[FrameData(661)]
public partial struct CharacterCurrencies : IComponent
{
    /// The hero entity.
    public EntityRef Self;
    /// One `GameplayCurrency` per `eGameplayCurrencyType` (index = type value).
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

    /// May go below zero: whoever spends asks `HasEnough` first.
    public void RemoveAmount(Frame frame, eGameplayCurrencyType type, int amount)
    {
        Currencies[(int)type].RemoveAmount(amount);
        frame.Signals.OnCharacterCurrencyRemoved(Self, type, amount);
        frame.Events.CharacterCurrencyRemoved(Self, type, amount);
    }

    /// The reward for a defeat. Souls come with the hero's bonus, which can shrink the reward but never turn it into a cost.
    public void OnEntityDefeatedAndProducedCurrency(Frame frame, EntityRef defeated, eGameplayCurrencyType type, FP amount)
    {
        if (type == eGameplayCurrencyType.SOULS) amount += StatsHelper.GetCurrentValueWithModifiers(frame, Self, EStatType.SoulBonus);

        var reward = FPMath.Max(0, amount).AsInt;
        AddAmount(frame, type, reward);
        frame.Events.EntityDefeatedProducedCurrency(defeated, Self, CurrenciesHelper.PositionOf(frame, defeated), reward, type);
    }
}
