/*
 * Walks one new player through the server's commands in a fixed order, since later steps use what
 * earlier ones leave behind. Send passes each command to Time, which calls the server through the
 * client, throws unless the result is OK, and hands the path and the wait to `note`. Arrange runs
 * work inside the server on the same player's records to prepare a command, and is never timed.
 * Walk must sign in first and then fill `_game`, from which the other steps take their ids.
 */
using Gorvash.Economy;
using Gorvash.GameData;
using Gorvash.Server;
using Newtonsoft.Json.Linq;

namespace Gorvash.Load;

/// <summary>
/// A player who sends every command, and each of them succeeds. What a command needs for that is written straight into the server's records
/// first, which isn't timed. This is the slowest case: the player has a full list of friends, and is last in every ranking.
/// </summary>
sealed class CommandTour(GameServer server, WireClient client, string[] others, Action<string, TimeSpan> note)
{
    /// <summary>The number of other players that a tour needs: the friends, and four more for the invitations.</summary>
    public const int Acquaintances = Friends + 4;

    /// <summary>
    /// Stays below the limit so that AcceptFriend in MeetPeople still finds room for one more
    /// friend.
    /// </summary>
    const int Friends = FriendModel.MostFriends - 2;

    /// <summary>
    /// Null until Walk has run Endow, so Hero can't be used before that.
    /// </summary>
    GorvashGameStaticModel _game = null!;

    GameGorvashCharacterStaticModel Hero => _game.gorvashCharacters.Values.First();

    public async Task Walk()
    {
        // The same SignIn is timed twice: for a new client it registers the player, and the second
        // time it logs in. Endow runs in between because it needs an existing player, and so the
        // login is measured with the full list of friends.
        await Time(Wire.Register.Path, () => client.SignIn());
        _game = await Arrange(Endow);
        var records = (await Time(Wire.Login.Path, () => client.SignIn()))[Wire.DynamicData]!;

        await TendAccount();
        await MeetPeople();
        await GrowHeroes();
        await Shop(records);
        await PlayMatch();
        await ClaimRewards();
        await ReadRankings();
    }

    /// <summary>
    /// Gives enough of each resource to pay for the later commands, and befriends the first
    /// `Friends` of `others`. The remaining four stay strangers for MeetPeople.
    /// </summary>
    GorvashGameStaticModel Endow(Call call, Player player)
    {
        foreach (var resource in (string[])["money", "gems", "power_tokens"]) player.Account.Receive(resource, 100_000);
        foreach (var friend in others.Take(Friends)) new Friendships(call).Add(player, call.Players.Get(friend));
        return call.Content.Model;
    }

    async Task TendAccount()
    {
        // One id serves three commands: CheckLink looks up what UpdateLink has stored, so their
        // order matters.
        var link = WireClient.NewId();
        await Send(Wire.Echo.Path, new { voice = "Hello" });
        await Send(Wire.RefreshGameData.Path);
        await Send(Wire.UpdateNick.Path, new { nick = "Tourist" });
        await Send(Wire.ChangeAvatar.Path, new { avatar = "moth" });
        await Send(Wire.FillWarehouse.Path, new { resource = "money", percentage = .0102 });
        await Send(Wire.UpdateToken.Path, new { token = link });
        await Send(Wire.UpdateLink.Path, new { id = link, idUser = client.PlayerId, socialNetwork = "bench" });
        await Send(Wire.CheckLink.Path, new { id = link });
        await Send(Wire.SetProgress.Path, new { chapter = "TOUR", current_level = 1 });
    }

    async Task MeetPeople()
    {
        // Stranger 0 is invited by the player, while strangers 1 to 3 invite the player. So
        // letters[0] belongs to nicks[1] and letters[1] to nicks[2], which relies on MessagesTo
        // returning the letters in the order of sending.
        var strangers = others[Friends..];
        var (nicks, letters) = await Arrange((call, player) =>
        {
            var invitations = new Invitations(call);
            foreach (var sender in strangers[1..]) invitations.Send(call.Players.Get(sender), player);
            // ToList reads the records during the visit, rather than later from outside it.
            return (strangers.Select(id => call.Players.Get(id).Account.Nick).ToList(), invitations.MessagesTo(player).ToList());
        });

        await Send(Wire.RefreshInBox.Path);
        await Send(Wire.InviteFriend.Path, new { nick = nicks[0] });
        await Send(Wire.AcceptFriend.Path, new { nick = nicks[1], message_id = letters[0].Id });
        await Send(Wire.CancelFriend.Path, new { nick = nicks[2], message_id = letters[1].Id });
        // The prize letter is sent before Send is called, so its cost stays out of the measured
        // time.
        await Send(Wire.ClaimMessage.Path, new { message_id = await Arrange(SendPrize) });
        await Send(Wire.DeleteMessage.Path, new { message_id = letters[2].Id });
        await Send(Wire.RefreshFriends.Path);
        // nicks[1] is a friend only between AcceptFriend and DeleteFriends, so the gift has to be
        // sent here.
        await Send(Wire.SendGift.Path, new { nick = nicks[1] });
        await Send(Wire.DeleteFriends.Path, new { nicks = new[] { nicks[1] } });
        await Send(Wire.InspectUser.Path, new { id = strangers[0] });
        await Send(Wire.AddChatMessage.Path, new { channel = ChatProtocol.RegionChannel, message = "Hello" });
        await Send(Wire.GetChatHistory.Path, new { channel = ChatProtocol.RegionChannel });
    }

    static string SendPrize(Call call, Player player)
    {
        var letter = new Message { Expiration = int.MaxValue };
        new Letters(call).Send(player, letter, Prize.Resource("money", 10));
        return letter.Id;
    }

    async Task GrowHeroes()
    {
        var (roadId, road) = _game.heroRoads.First();
        // The tree and the skin must belong to Hero, whose level is raised first and who wears the
        // skin at the end. First throws if the content has none.
        var tree = _game.skillTrees.Values.First(tree => tree.ownerId == Hero.Id);
        var skin = _game.skins.Values.First(skin => skin.CharacterId == Hero.Id && skin.Cost > 0);

        await Send(Wire.LevelUp.Path, new { staticId = Hero.tokenEntityId });
        await Send(Wire.LevelUp.BuyPath, new { staticId = Hero.tokenEntityId });
        await Send(Wire.UnlockNode.Path, new { id = tree.skillNodes![0] });
        await Send(Wire.PurchaseHero.Path, new { heroRoad = roadId, hollowkin = road.characters.First() });
        await Send(Wire.UnlockSkin.Path, new { staticId = skin.Id });
        await Send(Wire.SetSkin.Path, new { id = Hero.Id, skin = skin.Id });
    }

    async Task Shop(JToken records)
    {
        // Takes the cheapest offer in the login reply: with costs of 0, 50 and 200, the one for 0.
        // Its id must still be valid after RefreshOffers.
        var gift = records[Wire.Tables.Offers]!.ToObject<Dictionary<string, OfferDynamicModel>>()!.MinBy(offer => offer.Value.Cost);

        await Send(Wire.RefreshOffers.Path);
        await Send(Wire.PurchaseOffer.Path, new { id = gift.Key });
        await Send(Wire.TakeGemPack.Path, new { inApp = _game.inApps.Keys.First() });
        await Send(Wire.BuyInGame.Path, new { inGame = _game.inGames.Keys.First() });
        await Send(Wire.ConvertResource.Path, new { resource = "money", amount = 10 });
    }

    /// <summary>Sends the commands of a match. Registers the room as the relay would, so that no real match has to be played.</summary>
    async Task PlayMatch()
    {
        var room = new RoomRecord(partyName: null, key: "tour");
        // The lambda returns the room only because Arrange needs a result. The changes made to
        // `room` below reach the server because it runs in this process and shares the object.
        await Arrange((call, player) =>
        {
            call.Relay.Rooms.Enter(player.Id, room);
            return room;
        });

        await Send(Wire.RelayTicket.Path);
        await Send(Wire.PrepareMatch.Path, new { config = "default", hollowkin = Hero.Id, rivals = Array.Empty<string>(), bots = 3 });
        await Send(Wire.StartMatch.Path);
        // Seats the members by hand once the match has started, before the player forfeits.
        room.Seats = room.Members;
        await Send(Wire.ForfeitMatch.Path);

        // Four players are the tourist and the three bots of PrepareMatch. The statistic belongs
        // to the first codex reward, the one that ClaimRewards claims later, and EndMatch itself
        // sends empty statistics.
        room.Verdicts[client.PlayerId] = new Verdict(Hero.Id, Place: 0, Players: 4)
        {
            StatisticsRaw = { [_game.codexRewards.Values.First().statistic!] = 1 },
        };
        await Send(Wire.EndMatch.Path, new { result = 0, statistics = "{}", statistics_max = "{}", statistics_raw = "{}" });
        await Send(Wire.MissedMatch.Path);
    }

    async Task ClaimRewards()
    {
        await Send(Wire.ClaimReward.EloPath, new { id = _game.eloRewards.Keys.First() });
        await Send(Wire.ClaimReward.CodexPath, new { id = _game.codexRewards.Keys.First() });
        await Send(Wire.ClaimReward.FriendshipPath, new { id = _game.friendshipRewards.Keys.First() });
        // Needs an onboarding match in the game data, which CommandsRun adds. Without one, First
        // throws.
        await Send(Wire.CompleteOnboardingMatch.Path, new { id = _game.onboardingMatches.Keys.First() });

        await Send(Wire.RefreshSeasonPass.Path);
        await Send(Wire.UnlockNextReward.Path);
        await Send(Wire.UnlockPremium.Path);
        // The key is read only now, after the pass has been refreshed and a reward unlocked.
        await Send(Wire.ClaimSeasonReward.Path, new { id = await Arrange((_, player) => player.Data.SeasonPass.Rewards.Keys.First()) });

        await Send(Wire.RefreshQuests.Path);
        await Send(Wire.ClaimQuest.Path, await Arrange(FinishQuest));
    }

    /// <summary>
    /// Marks the first unclaimed quest as completed and finds the group that lists it, because
    /// ClaimQuest asks for both ids. Runs after RefreshQuests, so it picks from the current quests.
    /// </summary>
    static object FinishQuest(Call call, Player player)
    {
        var quest = player.Data.Quests.Values.First(quest => !quest.IsClaimed);
        quest.IsCompleted = true;
        var group = player.Data.QuestGroups.First(group => group.Value.Quests!.Contains(quest.Id));
        return new { quest_group = group.Key, quest_id = quest.Id };
    }

    async Task ReadRankings()
    {
        await Send(Wire.RefreshRanking.Path);
        await Send(Wire.RetrieveRanking.UsersGlobalPath);
        await Send(Wire.RetrieveRanking.UsersLocalPath);
        await Send(Wire.RetrieveRanking.HeroGlobalPath, new { id = Hero.Id });
        await Send(Wire.RetrieveRanking.HeroLocalPath, new { id = Hero.Id });
    }

    /// <summary>
    /// Works only after the first sign-in, since the visit needs the player's id.
    /// </summary>
    Task<T> Arrange<T>(Func<Call, Player, T> work) => server.Dispatcher.Visit(client.PlayerId, work);

    Task<JObject> Send(string path, object? parameters = null) => Time(path, () => client.Call(path.TrimStart('/'), parameters));

    async Task<JObject> Time(string path, Func<Task<JObject>> call)
    {
        var reply = await call();
        // A reply without a result gives null, which also counts as a failure. Stopping here keeps
        // refused commands out of the timings.
        if ((int?)reply[Wire.Result] != ErrorCodes.ResultOK) throw new InvalidOperationException($"{path} has failed: {reply}");

        // LastWait belongs to the client's latest call, so it is read before another one starts.
        // The slash is trimmed because CommandsRun compares these names with the paths of the
        // commands.
        note(path.TrimStart('/'), client.LastWait);
        return reply;
    }
}
