namespace Gorvash.Server;

/// <summary>
/// Pays trophies by place and league, to the hero and to the account. Also pays the prize of a league that the hero reaches for the first
/// time. A party's match pays no trophies, or friends could let each other win.
/// </summary>
sealed class TrophyPayout : MatchPayout
{
    /// <summary>The most trophies that each hero has had.</summary>
    sealed class Peaks
    {
        public Dictionary<string, int> OfHero { get; } = [];
    }

    public static void Book(Player player, MatchEntry entry, int trophies, int bonus)
    {
        var hero = player.Data.Heroes[entry.Hero];
        var account = player.Account;
        var before = hero.Elo;
        hero.Elo = Math.Max(0, before + trophies) + bonus;
        entry.Untold?.trophies = hero.Elo - before;
        account.Elo = Math.Max(0, account.Elo + hero.Elo - before);
        account.HighestElo = Math.Max(account.HighestElo, account.Elo);
    }

    protected override void Pay(Call call, Player player, FinishedMatch match, MultiplayerMatchResultModel result)
    {
        var entry = match.Entry;
        var game = call.Content.Model;
        if (entry.IsFriendly) return;

        var hero = player.Data.Heroes[entry.Hero];
        var before = hero.Elo;
        result.underdogBonus = match.Place == 0 ? entry.Match.underdogVictoryBonus : entry.Match.underdogLossBonus;
        Book(player, entry, MatchTrophies.ByPlace(game, entry.Elo, match.Place, match.Players), result.underdogBonus);

        var peaks = player.Data.Private<Peaks>("trophyPeaks").OfHero;
        var peak = Math.Max(before, peaks.GetValueOrDefault(hero.Id));
        peaks[hero.Id] = Math.Max(peak, hero.Elo);
        result.eloRankUpPrizes = call.Grant(player,
            from league in game.eloRanges.Values
            where peak < league.min_elo && league.min_elo <= hero.Elo && league.rank_up_points > 0
            select Prize.Resource(eResource.GORVASH_POINTS.ToStaticId(), league.rank_up_points));
    }
}

/// <summary>Walking out on others costs trophies and pays nothing, whatever the place.</summary>
static class Forfeit
{
    public static void Charge(Call call, Player player, MatchEntry entry, Verdict verdict)
    {
        if (entry.IsFriendly) return;

        entry.IsSettled = true;
        var price = MatchTrophies.PriceOfLeaving(call.Content.Model, entry.Elo, verdict.Place, verdict.Players);
        TrophyPayout.Book(player, entry, -price, bonus: 0);
    }
}
