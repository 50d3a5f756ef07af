using Gorvash.Client;
using Gorvash.GameData;

namespace Gorvash.Menus.Tests;

public sealed class FriendsListTests
{
    /// <summary>
    /// `friends` has the trophies of each friend, with a plus if the friend is online. In `expected`, a friend is written as trophies and
    /// rank, and a reward as R and the number of friends that it needs.
    /// </summary>
    [Theory]
    [InlineData("1200 +1500 1500 +900", "", "online 1500:1 900:4 offline 1500:2 1200:3")]
    [InlineData("+3 +2 +1", "10 1 5", "online 3:1 R1 2:2 1:3 R5 R10")]
    [InlineData("+1 3 2", "1 2 5", "online 1:3 R1 offline 3:1 R2 2:2 R5")]
    [InlineData("", "1 3", "notice R1 R3")]
    public void Friends_stand_by_presence_and_trophies_with_the_rewards_between_them(string friends, string milestones, string expected)
    {
        var prize = PrizeTypeUIModel.Of(new BasicResourceUIModel(eResource.GEMS, 1));
        var list = new FriendsListUIModel(
            [.. Words(friends).Select(elo => new FriendUIModel("", "", elo[0] == '+' ? eFriendState.ONLINE : default, int.Parse(elo)))],
            [.. Words(milestones).Select(amount => new FriendsRewardUIModel(amount, default, prize, int.Parse(amount)))]);

        Assert.Equal(Words(expected), list.Rows().Select(row => row switch
        {
            FriendsHeading heading => heading.IsOnline ? "online" : "offline",
            FriendUIModel friend => $"{friend.Elo}:{friend.Index}",
            FriendsRewardUIModel reward => $"R{reward.MilestoneAmount}",
            _ => "notice",
        }));
    }

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
}
