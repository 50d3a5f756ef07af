namespace Gorvash.Server;

/// <summary>Each player of a room says which hero they play, and against whom. They say it again when somebody comes or goes.</summary>
sealed class PrepareMatch() : PlayerCommand(Wire.PrepareMatch.Path)
{
    /// <summary>For slow machines to load the match, beyond the time that the game data allows for preparing it.</summary>
    const int LoadingSeconds = 60;

    public override void Run(Call call, Player player)
    {
        var config = call.Content.Model.matchConfig.Find(call.Parameters.Text(Wire.PrepareMatch.Config));
        var hero = player.Data.Heroes.GetValueOrDefault(call.Parameters.Text(Wire.PrepareMatch.Hero));
        if (config is null || hero is null)
            throw new Refusal(MatchErrorCodes.STATIC_ID_NOT_FOUND, "there is no such configuration or hero");
        if (!hero.Unlocked) throw new Refusal(MatchErrorCodes.HOLLOWKIN_LOCKED, "the hero is not the player's");

        var room = call.Relay.Rooms.LastRoomOf(player.Id);
        if (room?.Members.Contains(player.Id) != true) throw new Refusal(MatchErrorCodes.NOT_IN_A_MATCH, "the player is in no room");
        if (room.Seats.Count > 0) throw new Refusal(MatchErrorCodes.ALREADY_IN_A_MATCH, "the room's match has begun");

        var rivals = call.Parameters.Texts(Wire.PrepareMatch.Rivals);
        var bots = call.Parameters.Integer(Wire.PrepareMatch.Bots, least: 0);
        CheckCompany(room, player, rivals, bots);

        // Whoever comes first makes the seed.
        var earlier = MatchEntry.In(room, room.Visitors, call).Values.FirstOrDefault()?.Match;
        var match = new MultiplayerMatchRemoteModel
        {
            configId = config.id,
            seed = earlier?.seed ?? call.Chance.Next(1, int.MaxValue),
            creationTime = earlier?.creationTime ?? call.Now,
            startTime = earlier?.startTime ?? -1,
        };

        // Whoever begins another match won't report the last one any more.
        Settlement.Pay(call, player);

        var entry = MatchEntry.Of(player);
        if (entry.Room != room.Key) entry.PutAside();
        entry.Room = room.Key;
        entry.Match = match;
        entry.IsSettled = false;
        entry.Verdict = null;
        entry.Untold = null;
        entry.Hero = hero.Id;
        entry.Elo = hero.Elo;
        entry.Rivals = rivals;
        entry.IsFriendly = room.IsParty;

        room.Seed = match.seed;
        if (earlier is null) room.Deadline = call.Relay.Now + TimeSpan.FromSeconds(config.expirationTime + LoadingSeconds);
        room.Entrants[player.Id] = new Entrant(
            player.LoadoutOf(hero, call.Content.Model), player.Data.SeasonPass.IsPremiumPassUnlocked, call.Content.Model);

        match.readyToStart = MatchEntry.AreAllReady(room, call);
        call.Reply[Wire.Match] = match;
    }

    static void CheckCompany(RoomRecord room, Player player, string[] rivals, int bots)
    {
        if (rivals.Contains(player.Id) || rivals.Distinct().Count() < rivals.Length || !rivals.All(room.Visitors.Contains))
            throw Refusal.BadParameter(Wire.PrepareMatch.Rivals, "the other players of the room");
        if (bots >= RelayProtocol.MaxPlayers - rivals.Length || room.IsParty && bots > 0)
            throw new Refusal(MatchErrorCodes.TOO_MUCH_PLAYERS, "the room has no space for so many bots");
        if (rivals.Length + bots == 0) throw new Refusal(MatchErrorCodes.SO_FEW_PLAYERS, "there is nobody to play against");
    }
}
