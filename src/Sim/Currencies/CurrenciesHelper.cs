namespace Gorvash.Sim;

public static class CurrenciesHelper
{
    /// Takes what the victim has, up to the amount.
    public static void OnCharacterCurrencySteal(Frame frame, EntityRef thief, EntityRef victim, eGameplayCurrencyType type, int amount)
    {
        if (!frame.TryGet<CharacterCurrencies>(victim, out var from) || !frame.TryGet<CharacterCurrencies>(thief, out var to)) return;

        var stolen = Math.Min(from.Value.GetAmount(type), amount);
        if (stolen == 0) return;

        from.Value.RemoveAmount(frame, type, stolen);
        to.Value.AddAmount(frame, type, stolen);
        frame.Events.HeroStoleCurrency(thief, victim, type, stolen, PositionOf(frame, victim));
    }

    /// Where the view lets the coins fly from.
    internal static FPVector2 PositionOf(Frame frame, EntityRef entity) =>
        frame.TryGet<Transform2D>(entity, out var transform) ? transform.Value.Position : default;
}
