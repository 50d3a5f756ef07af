namespace Gorvash.Menus;

abstract class TestRewardOpeningUIModel(string name, RewardsOpeningListUIModel model)
    : MenuSample<RewardOpeningMenuView>(name, RewardOpeningLayout.Build)
{
    protected static RewardOpeningUIModel TestRewardOpeningRewardUIModel(eResource resource, int amount) =>
        new(PrizeTypeUIModel.Of(new BasicResourceUIModel(resource, amount)));

    protected override void Fill(RewardOpeningMenuView view) => view.SetData(model);
}

sealed class ResourceRewardsSample() : TestRewardOpeningUIModel("rewards", new(
    [TestRewardOpeningRewardUIModel(eResource.MONEY, 1500), TestRewardOpeningRewardUIModel(eResource.GEMS, 25),
        TestRewardOpeningRewardUIModel(eResource.ESSENCE, 60)],
    new(new BasicResourceUIModel(eResource.ESSENCE, 60), new BasicResourceUIModel(eResource.MONEY, 120))));

sealed class HeroRewardSample() : TestRewardOpeningUIModel("rewards-hero", new(
    [new(Zuvod) { ArchetypeName = "Tank", ArchetypeIcon = "icon_shield" }]))
{
    static PrizeTypeUIModel Zuvod => PrizeTypeUIModel.Hero("HERO_ZUVOD", "SKIN_ZUVOD_DEFAULT", "Zuvod",
        "The last tower of a toy castle. Nobody has told it that the siege is over.");
}
