using Gorvash.Economy;

namespace Gorvash.Menus.Tests;

public sealed class PrizesTests : TestMenus
{
    static readonly GorvashGameStaticModel Game = GorvashGameStaticModel.From(GameDataDocument.Assemble());

    PrizesUIService Prizes => field ??= new(Game, Resolve<ResourcesUIService>(), Resolve<Texts>());

    [Fact]
    public void Whatever_the_game_data_promises_can_be_named_described_and_drawn()
    {
        IEnumerable<Prize> promised =
        [
            .. Game.seasonPassRewards.Values.SelectMany(reward => reward.Prizes()),
            .. Game.eloRewards.Values.SelectMany(reward => reward.Prizes()),
            .. Game.friendshipRewards.Values.SelectMany(reward => reward.Prizes()),
            .. Game.inApps.Values.Select(pack => pack.ToPrize()),
            .. Game.inGames.Values.Select(pack => pack.ToPrize()),
            .. Game.gorvashCharacters.Keys.Select(Prize.Hero),
            .. Game.skins.Keys.Select(Prize.Skin),
        ];

        var shown = promised.Distinct().Select(prize => Prizes.Of(prize)).ToList();

        Assert.All(shown, prize => Assert.True(prize.Name != "" && prize.Description != "", $"{prize.Id} lacks words"));
        Assert.All(shown.Where(prize => prize.IsToy), prize => Assert.NotEqual(HeroToy.Placeholder, HeroToy.Of(prize.PrizeIconName)));
        Assert.All(shown.Where(prize => !prize.IsToy), prize => Assert.NotNull(prize.ResourceModel));
        Assert.Empty(Logged.Problems);
    }
}
