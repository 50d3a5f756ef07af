using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>
/// Sets up a match that runs only in this process. Players and pilots join it in the way in which a client joins an online one.
/// </summary>
public static class LocalMatch
{
    static readonly string[] PilotNames =
        ["Marlow", "Tinka", "Bram", "Oskari", "Juniper", "Pim", "Odalys", "Wren", "Kasimir", "Nell", "Fenwick", "Suvi"];

    /// <summary>Returns seats with fighter pilots. Their heroes and names are all different, and follow from the seed.</summary>
    public static Seat[] Pilots(MatchContent content, int seed, int count = Input.MAX_COUNT) =>
        Draw(content.HeroIds, PilotNames, seed, count);

    /// <summary>Returns seats for the player, who is in the first one, and for three pilots with other heroes.</summary>
    public static Seat[] Against(MatchContent content, int seed, string playerName, string heroId) =>
    [
        new Seat(playerName, heroId),
        .. Draw(content.HeroIds.Except([heroId]), PilotNames.Except([playerName]), seed, Input.MAX_COUNT - 1),
    ];

    /// <summary>
    /// Generates bots for the slots after the seats. They are those of the league for this rating.
    /// `level` is that of the heroes in the seats.
    /// </summary>
    public static IReadOnlyList<BotModel> Bots(MatchContent content, int seed, int elo, int seats, int count, int level = 1) =>
        new BotsDataService(content.Data).GetBotsData(seed, seats, count, elo, [new HeroLoadout("", level)]);

    public static LocalSession Start(MatchContent content, int seed, IReadOnlyList<Seat> seats, int lagTicks = 0) =>
        Start(content, new MatchRules(MatchContent.Competitive(seed)), seats, lagTicks);

    /// <summary>Starts a match. Pilots are ready at once; the player sends `Game_PlayerReady` when the match can be shown.</summary>
    public static LocalSession Start(
        MatchContent content, MatchRules rules, IReadOnlyList<Seat> seats, int lagTicks = 0, IReadOnlyList<BotModel>? bots = null)
    {
        var players = seats.Index().Where(seat => seat.Item.Pilot is null).Select(seat => (PlayerRef)seat.Index);
        var context = content.NewContext(rules, seats.Count + (bots?.Count ?? 0), bots);
        var session = new LocalSession(context, players, seats.Select(seat => seat.Pilot), lagTicks);
        foreach (var (slot, seat) in seats.Index())
        {
            session.SendPlayerData(slot, RuntimePlayer.ToByteArray(new RuntimePlayer { PlayerName = seat.Name, ELO = seat.Elo }));
            content.Assets.SendCharacterDynamicAsset(session, slot, new HeroLoadout(seat.HeroId, seat.Level) { SkillIds = seat.SkillIds });
            if (seat.Pilot is not null) session.SendCommand(slot, new Game_PlayerReady { PlayerIndex = slot });
        }
        return session;
    }

    static Seat[] Draw(IEnumerable<string> heroes, IEnumerable<string> names, int seed, int count)
    {
        // The seed differs from the match's own. Otherwise each hero would always be drawn together with the same spawn point.
        var dice = new RNGSession(~seed);
        List<string> heroesLeft = [.. heroes], namesLeft = [.. names];
        return [.. Enumerable.Range(0, count).Select(_ => new Seat(Take(namesLeft), Take(heroesLeft), new FighterPilot()))];

        string Take(List<string> left)
        {
            var taken = left[dice.Next(0, left.Count)];
            left.Remove(taken);
            return taken;
        }
    }
}

/// <summary>Who plays a slot of a local match, and with which hero. If `Pilot` is null, it is the player at this machine.</summary>
public sealed record Seat(string Name, string HeroId, IPilot? Pilot = null)
{
    /// <summary>The player's rating. Those of all players decide the waves, and a player's own decides the relics on offer.</summary>
    public int Elo { get; init; }

    public int Level { get; init; } = 1;

    /// <summary>The ids of the skills that are unlocked in the hero's skill tree.</summary>
    public IReadOnlyList<string> SkillIds { get; init; } = [];
}
