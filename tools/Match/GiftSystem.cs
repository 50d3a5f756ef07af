namespace Gorvash.Match;

/// <summary>Gives relics to the first hero when the first shop opens. A relic that is listed again gains a level.</summary>
public sealed class GiftSystem(IReadOnlyList<string> relics) : SignalSystem, ISignalOnShopOpen
{
    public void OnShopOpen(Frame frame, ushort phase)
    {
        if (phase > 0) return;

        var hero = PlayerLink.HeroOf(frame, 0);
        foreach (var id in relics)
        {
            if (!frame.Get<Inventory>(hero).TryUpgradeRelic(frame, hero, id)) ShopUseCases.AddRelic(frame, id, hero);
        }
    }
}
