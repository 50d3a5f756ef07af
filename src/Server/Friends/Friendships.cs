namespace Gorvash.Server;

/// <summary>Stores who is friends with whom. It uses player ids, so a new name changes nothing.</summary>
readonly struct Friendships(Call call)
{
    /// <summary>What a command about friends answers with: the list, and the inbox where the invitations are.</summary>
    public static readonly string[] Tables = [Wire.Tables.Friends, Wire.Tables.InBox];

    /// <summary>Refuses the call unless the two could become friends now.</summary>
    public void CheckRoom(Player asker, Player other)
    {
        var friends = IdsOf(asker);
        if (friends.Contains(other.Id)) throw new Refusal(ErrorCodes.FriendsUserAlreadyFriend, "they are friends already");
        if (friends.Count >= FriendModel.MostFriends) throw new Refusal(ErrorCodes.FriendsMaxFriendsReached, "the player's list is full");
        if (IdsOf(other).Count >= FriendModel.MostFriends)
            throw new Refusal(ErrorCodes.FriendsOtherMaxFriendsReached, "the other's list is full");
    }

    public bool AreFriends(Player one, Player other) => IdsOf(one).Contains(other.Id);

    public int CountOf(Player player) => IdsOf(player).Count;

    public void Add(Player one, Player other) =>
        call.Database.Execute($"INSERT INTO friendships VALUES ({one.Id}, {other.Id}), ({other.Id}, {one.Id})");

    public void Remove(Player one, Player other) => call.Database.Execute(
        $"DELETE FROM friendships WHERE (player = {one.Id} AND friend = {other.Id}) OR (player = {other.Id} AND friend = {one.Id})");

    public GameGorvashFriendsModel ListOf(Player player)
    {
        var list = new GameGorvashFriendsModel { LastRefresh = call.Now };
        var gifted = player.Data.Gifted(call.Today);
        foreach (var friend in FriendsOf(player))
        {
            friend.TodayGifted = gifted.Contains(friend.Id);
            list.Friends[friend.Nick] = list.GorvashFriends[friend.Nick] = friend;
        }

        list.FriendsCount = list.Friends.Count;
        return list;
    }

    /// <summary>
    /// Returns the player's friends without loading each of them as a `Player`, which would be much slower. A friend's premium pass counts
    /// only if it is for the same season as the player's.
    /// </summary>
    List<GameGorvashFriendsDynamicModel> FriendsOf(Player player)
    {
        var season = player.Data.SeasonPass;
        return call.Database.Query(
            row => new GameGorvashFriendsDynamicModel
            {
                Id = row.GetString(0),
                Nick = row.GetString(1),
                Elo = row.GetInt32(2),
                PremiumSeasonPass = row.GetBoolean(3),
                Avatar = row.GetString(4),
                LastConnection = row.GetInt32(5),
            },
            $"""
            SELECT friend, account ->> 'nick', account ->> 'elo',
                (data ->> 'is_premium' AND data ->> 'id' = {season.Id} AND data ->> 'start_date' = {season.StartDate}) IS TRUE,
                coalesce(account ->> 'avatar', ''),
                (SELECT coalesce(max(opened), 0) FROM sessions WHERE sessions.player = friend)
            FROM friendships
            JOIN players ON players.id = friend
            LEFT JOIN player_tables ON player_tables.player = friend AND name = {Wire.Tables.SeasonPass}
            WHERE friendships.player = {player.Id} ORDER BY friendships.rowid
            """);
    }

    List<string> IdsOf(Player player) =>
        call.Database.Query(row => row.GetString(0), $"SELECT friend FROM friendships WHERE player = {player.Id} ORDER BY rowid");
}
