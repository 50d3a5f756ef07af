namespace Gorvash.Menus;

/// <summary>The friends, and the rewards that are yet to be claimed.</summary>
sealed record FriendsListUIModel(IReadOnlyList<FriendUIModel> FriendsModels, IReadOnlyList<FriendsRewardUIModel> FriendsRewardsModels)
{
    static readonly FriendsNotice NoFriends = new("icon_friends", "UI_FRIENDS_NONE_TITLE", "UI_FRIENDS_NONE");
    static readonly FriendsNotice HostAway = new("icon_moon", "UI_FRIENDS_HOST_AWAY_TITLE", "UI_FRIENDS_HOST_AWAY", OffersToShare: false);

    /// <summary>Nobody else can reach the player's server.</summary>
    public bool IsAlone { get; init; }

    /// <summary>True while the server can't be reached. All friends then seem to be offline.</summary>
    public bool IsHostAway { get; init; }

    /// <summary>
    /// Returns the rows of the list: friends who are online first, then the others, each group sorted by trophies. A reward follows the
    /// friend who completes its required number. Rewards that require more friends come last.
    /// </summary>
    public List<FriendsRow> Rows()
    {
        var ranked = FriendsModels.OrderByDescending(friend => friend.Elo).Select((friend, index) => friend with { Index = index + 1 });
        var rewards = new Queue<FriendsRewardUIModel>(RisingRewards());
        List<FriendsRow> rows = IsHostAway ? [HostAway]
            : FriendsModels.Count > 0 ? []
            : IsAlone ? [new FriendsAlone()]
            : [NoFriends];
        var listed = 0;
        foreach (var group in ranked.GroupBy(friend => friend.IsOnline).OrderByDescending(group => group.Key))
        {
            rows.Add(new FriendsHeading(IsOnline: group.Key));
            foreach (var (place, friend) in group.Index())
            {
                rows.Add(friend with { IsDeep = place % 2 == 1 });
                listed++;
                while (rewards.TryPeek(out var next) && next.MilestoneAmount <= listed) rows.Add(rewards.Dequeue());
            }
        }

        return [.. rows, .. rewards];
    }

    IEnumerable<FriendsRewardUIModel> RisingRewards()
    {
        var rising = FriendsRewardsModels.OrderBy(reward => reward.MilestoneAmount).ToList();
        var next = rising.Find(reward => reward.State == eFriendsRewardState.IN_PROGRESS);
        return rising.Select(reward => reward with { IsFarOff = reward.MilestoneAmount > next?.MilestoneAmount });
    }
}
