using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView.Tests;

/// <summary>The shop, the souls and the stickers in a real match.</summary>
public class ShopAndSoulsTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(100)]
    public void A_purchase_reaches_the_header_brings_one_new_offer_and_a_vote_closes_the_shop(int lagMs)
    {
        var reported = new Reports();
        using var match = new ShownMatch(new() { LagMs = lagMs }, install: scope => scope.RegisterInstance<IAnalyticsProvider>(reported))
        {
            StaysInShops = true,
        };
        match.RunUntil(() => match.Hud.ShopMenu is { IsSubscribedToEvents: true, IsBusy: false });
        var (shop, header) = (match.Hud.ShopMenu, match.Hud.Header);
        var standings = match.Resolve<GameplayMatchCachedStateService>();
        var (card, souls) = (shop.Model.relicCards.First(card => card.isAffordable), header.SoulsCounter.SoulsAmount);
        var opening = shop.Model.relicCards.Select(first => first.id).ToList();

        match.Click(shop.Hand.Cards[card.shopIndex].Node);

        Assert.Equal([card.id], header.RelicsWidget.Model!.relicSlots.Select(slot => slot.id));
        Assert.Equal(souls - card.costAmount, header.SoulsCounter.SoulsAmount);
        Assert.Equal(["Buy", "Add"], reported.Events.Where(e => e.Name == card.id).Take(2).Select(e => e.Categories![^1]));
        Assert.Equal(2, match.Sounds.Count(sound => sound == "DrawCards"));
        var offered = opening.Union(shop.Model.relicCards.Select(next => next.id));
        Assert.Equal(offered.Select(id => id + "_DISCOVERED"), standings.GetPlayerStatisticsRaw().Keys);

        match.RunUntil(() => shop.ReadyToFinishButton.Interactable);
        var timeLeft = shop.TimerBarWidget.Filling.Value;
        match.Click(shop.ReadyToFinishButton.Node);
        match.RunUntil(() => match.Hud.StartScreenMenu.IsShown);
        Assert.False(shop.IsShown);

        // The clock doesn't run down in an instant while the shop fades.
        Assert.InRange(shop.TimerBarWidget.Filling.Value, timeLeft - .2f, timeLeft);

        match.Fighting().Defeat(0, by: 1);
        var results = match.Resolve<MatchResultCacheService>();
        match.RunUntil(() => results.Last is not null);
        Assert.Equal([card.id], results.Last!.RelicsBought);
    }

    [Fact]
    public void Souls_count_when_they_arrive_and_only_once()
    {
        using var match = new ShownMatch().Fighting();
        var (counter, hero) = (match.Hud.Header.SoulsCounter, match.Hero(0));
        var before = counter.SoulsAmount;

        match.Frame.Get<CharacterCurrencies>(hero).AddAmount(match.Frame, eGameplayCurrencyType.SOULS, 7);
        match.Resolve<GameplayEffectsUseCases>().AddSouls(7, match.ViewOf(hero).Position, match.ViewOf(hero));
        match.Tree.Run(.3f);
        Assert.Equal(before, counter.SoulsAmount);

        match.Tree.Run(1);
        Assert.Equal(before + 7, counter.SoulsAmount);
        Assert.Single(match.Sounds, "SoulCollected");
    }

    [Fact]
    public void A_sticker_shows_once_under_lag_and_one_that_does_not_exist_not_at_all()
    {
        using var match = new ShownMatch(new QuickMatchSettings { LagMs = 100 }).Fighting();

        match.Resolve<IStickersUIService>().ShowSticker((eStickerType)77);
        match.Tree.Run(.3f);
        match.Resolve<IStickersUIService>().ShowSticker(eStickerType.STICKER_SAD);
        match.Tree.Run(.5f);

        Assert.Equal(["StickerSad"], match.Sounds.Where(sound => sound.StartsWith("Sticker")));
        Assert.Single(match.Hud.StickerHolderWidgetsPool.Live, holder => holder.Bubble.IsRunning);
    }

    sealed class Reports : IAnalyticsProvider
    {
        public List<DesignEvent> Events { get; } = [];

        public bool SendEvent(AnalyticsEvent analyticsEvent)
        {
            Events.Add((DesignEvent)analyticsEvent);
            return true;
        }

        public void SetUserId(string userId) { }
    }
}
