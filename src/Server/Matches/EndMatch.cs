using Gorvash.Lockstep;
using static Gorvash.GameData.StatisticsConstants;

namespace Gorvash.Server;

/// Each player reports their own place. That is a claim: it is held against what the relay saw, which is no proof.
sealed class EndMatch() : PlayerCommand(Wire.EndMatch.Path)
{
    /// Nobody wins or falls before the first shop has closed.
    const int ShortestMatchTicks = 5 * Frame.TicksPerSecond;

    /// The most that one match can count.
    static readonly Dictionary<string, int> Counted = new()
    {
        [SURVIVE_PREFIX] = 1,
        [CHARACTER_KILLED] = RelayProtocol.MaxPlayers - 1,
        [DEFEAT_ENEMIES_PREFIX] = 2000,
        [DEFEAT_BOSS_PREFIX] = 50,
        [APPLY_DAMAGE_PREFIX] = 1_000_000,
        [TRIGGER_DEFINITIVE_PREFIX] = 200,
        [BUY_GAMEPLAY_STORE_PREFIX] = 100,
    };

    static readonly Dictionary<string, int> Maxima = new() { [MAX_SCORE] = 100_000 };

    public override void Run(Call call, Player player)
    {
        var (entry, room) = MatchEntry.Open(call, player);
        if (!entry.HasStarted || !room.Seats.Contains(player.Id)) throw new Refusal(MatchErrorCodes.NOT_IN_A_MATCH, "it never started");
        if (room.Removed.Contains(player.Id)) throw Invalid("the match is void for this player");
        if (room.Ticks < ShortestMatchTicks) throw new Refusal(MatchErrorCodes.INVALID_TIME, "the match has hardly run");
        if (room.IsParty && room.Players > room.Seats.Count) throw Invalid("a party has played with bots");

        var game = call.Content.Model;
        var discoveries = game.relics.Keys.Concat(game.enemies.Keys).Distinct().ToDictionary(id => id + DISCOVERED_SUFFIX, _ => 1);
        var finished = new FinishedMatch(entry, call.Parameters.Integer(Wire.EndMatch.Result, least: 0), room.Players)
        {
            Statistics = Capped(call, Wire.EndMatch.Statistics, Counted),
            StatisticsMax = Capped(call, Wire.EndMatch.StatisticsMax, Maxima),
            StatisticsRaw = Capped(call, Wire.EndMatch.StatisticsRaw, discoveries),
        };
        if (finished.Place >= room.Players || !room.TryClaim(finished.Place, player.Id)) throw Invalid("there is no such place left");

        entry.IsReported = true;
        call.Reply[Wire.EndMatch.MatchResult] = MatchPayout.PayAll(call, player, finished);
        call.Reply[Wire.Match] = entry.Match;
        call.Reply.IncludeAccount();
    }

    static Refusal Invalid(string reason) => new(MatchErrorCodes.INVALID_MATCH_RESULT, reason);

    /// Keys that the game doesn't know are left out, and cost the player nothing else.
    static Dictionary<string, int> Capped(Call call, string parameter, Dictionary<string, int> most) => call.Parameters.Counts(parameter)
        .Where(count => most.ContainsKey(count.Key))
        .ToDictionary(count => count.Key, count => (int)Math.Clamp(count.Value, 0, most[count.Key]));
}
