namespace Gorvash.Menus.Tests;

public sealed class RewardsAndPricesTests : TestMenus
{
    [Fact]
    public void Converted_essence_counts_once_however_many_rewards_held_it()
    {
        BasicResourceUIModel gems = new(eResource.GEMS, 5), coins = new(eResource.MONEY, 100), essence = new(eResource.ESSENCE, 25);
        var list = new RewardsOpeningListUIModel(
            [.. new[] { essence, gems, essence }.Select(amount => new RewardOpeningUIModel(ePrizeType.RESOURCE, amount))],
            new(essence with { Amount = 50 }, coins));

        Assert.Equal([coins, gems], list.ResourcesObtained());
    }

    [Theory]
    [InlineData(100, "paid")]
    [InlineData(101, "short")]
    public void A_price_bubble_answers_a_double_click_once(int price, string answer)
    {
        var screen = Open(new Node("Button", Place.Centre(200, 96)));
        var bubble = PriceBubbleWidget.AddTo(UI);
        var gems = new BasicResourceUIModel(eResource.GEMS, price);
        var offer = new PriceBubble("?", gems, () => Heard.Add("paid"), () => Heard.Add("short"));
        bubble.Show(offer, screen.Node.Find("Button")!);
        Settle();

        Click(bubble.PayButton);
        Click(bubble.PayButton);

        Assert.Equal([answer], Heard);
    }
}
