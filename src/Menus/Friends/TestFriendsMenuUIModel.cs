using static Gorvash.Client.eFriendState;
using static Gorvash.Menus.eFriendsRewardState;

namespace Gorvash.Menus;

abstract class TestFriendsMenuUIModel(string name, FriendsMenuUIModel model, int tab = FriendsMenuView.FriendsTab)
    : MenuSample<FriendsMenuView>(name, FriendsMenuLayout.Build)
{
    protected static readonly FriendUIModel[] TestFriendsListUIModel =
    [
        new("Tinka#0042", "1", IN_PARTY, 2140, HasSeasonPass: true),
        new("Bram#7710", "2", ONLINE, 1305),
        new("Oskari#3051", "3", PLAYING, 612),
        new("Juniper#9004", "4", OFFLINE, 1870, HasSeasonPass: true),
        new("Pell#1200", "5", OFFLINE, 430),
        new("Sunniva#6418", "6", OFFLINE, 96),
    ];

    protected static readonly FriendsMenuUIModel Popular = new("Marlow#4821", HasSeasonPass: false,
        new FriendsListUIModel(TestFriendsListUIModel, [TestFriendsRewardUIModel(3, CLAIMABLE, eResource.GEMS, 20),
            TestFriendsRewardUIModel(10, IN_PROGRESS, eResource.ESSENCE, 100)]),
        [new("Wren#0937", "a", 845), new("Оскар#5512", "b", 12_030)]);

    protected static FriendsRewardUIModel TestFriendsRewardUIModel(
        int friends, eFriendsRewardState state, eResource resource, int amount) =>
        new($"{friends}", state, PrizeTypeUIModel.Of(new BasicResourceUIModel(resource, amount)), friends);

    protected override void Fill(FriendsMenuView view)
    {
        view.SetData(model);
        view.OpenAt(tab);
    }
}

sealed class FriendsSample() : TestFriendsMenuUIModel("friends", Popular);

sealed class FriendsWithoutHostSample() : TestFriendsMenuUIModel("friends-host-away", Popular with
{
    FriendsListUIModel = new([.. TestFriendsListUIModel.Select(friend => friend with { State = OFFLINE })], []) { IsHostAway = true },
});

sealed class TappedFriendSample() : TestFriendsMenuUIModel("friends-tapped", Popular)
{
    protected override void Fill(FriendsMenuView view)
    {
        base.Fill(view);
        view.Node.Sequence().AppendInterval(.4f).AppendCallback(() => view.RowPopup.ShowAt(view.Node.GetAllInChildren<FriendWidget>()[1]));
    }
}

sealed class FriendRequestsSample() : TestFriendsMenuUIModel("friends-requests", Popular, FriendsMenuView.RequestsTab);

sealed class NoFriendsSample() : TestFriendsMenuUIModel("friends-none", new("Pip#0001", HasSeasonPass: false,
    new FriendsListUIModel([], [TestFriendsRewardUIModel(1, IN_PROGRESS, eResource.MONEY, 150),
        TestFriendsRewardUIModel(3, IN_PROGRESS, eResource.GEMS, 20)]), []));

sealed class LonelySample() : TestFriendsMenuUIModel("friends-alone", new("Pip#0001", HasSeasonPass: false,
    new FriendsListUIModel([], [TestFriendsRewardUIModel(1, IN_PROGRESS, eResource.MONEY, 150)]) { IsAlone = true }, []));

/// <summary>As many friends as there can be, with names as wide as they get.</summary>
sealed class FullFriendsSample() : TestFriendsMenuUIModel("friends-full", new("WWWWWWWWWWWWWWW#9999", HasSeasonPass: true,
    new FriendsListUIModel(
        [.. Enumerable.Range(0, FriendsMenuUIModel.MaxFriends).Select(i => TestFriendsListUIModel[i % TestFriendsListUIModel.Length] with
        {
            FriendID = i % 3 == 0 ? "WWWWWWWWWWWWWWW#0000" : TestFriendsListUIModel[i % TestFriendsListUIModel.Length].FriendID,
            Elo = 20_000 - 397 * i,
        })],
        [new("1", CLAIMABLE, PrizeTypeUIModel.Skin("SKIN_DIZ_DEFAULT", "Diz"), 2),
            TestFriendsRewardUIModel(50, CLAIMABLE, eResource.GEMS, 100)]),
    []));
