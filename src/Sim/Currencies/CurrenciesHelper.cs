namespace Gorvash.Sim;

public static class CurrenciesHelper
{
    /// Takes what the victim has, up to the amount. False if that is nothing.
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

    /// Where the view lets the coins fly from.
    internal static FPVector2 PositionOf(Frame frame, EntityRef entity) =>
        frame.TryGet<Transform2D>(entity, out var transform) ? transform.Value.Position : default;
}
