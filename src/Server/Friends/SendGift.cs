namespace Gorvash.Server;

/// <summary>Notes that the player has sent a friend today's gift. A gift is only a greeting: it costs and contains nothing.</summary>
sealed class SendGift() : PlayerCommand(Wire.SendGift.Path)
{
    public override void Run(Call call, Player player)
    {
        if (call.Players.FindByNick(call.Parameters.Text(Wire.SendGift.Nick)) is not { } friend)
            throw new Refusal(ErrorCodes.FriendsInvalidUser, "no player has that name");
        if (!new Friendships(call).AreFriends(player, friend)) throw new Refusal(ErrorCodes.FriendsNotFriends, "the two are no friends");
        if (!player.Data.Gifted(call.Today).Add(friend.Id))
            throw new Refusal(ErrorCodes.FriendsTodayMaxFriendsReached, "that friend has had today's gift");

        call.Reply.Include(Wire.Tables.Friends);
    }
}

sealed partial class PlayerData
{
    /// <summary>The friends who have had the player's gift on this day.</summary>
    public HashSet<string> Gifted(int today)
    {
        var gifts = Private<Gifts>("gifts");
        if (gifts.Day != today) (gifts.Day, gifts.Friends) = (today, []);
        return gifts.Friends;
    }

    sealed class Gifts
    {
        public int Day { get; set; }

        public HashSet<string> Friends { get; set; } = [];
    }
}
