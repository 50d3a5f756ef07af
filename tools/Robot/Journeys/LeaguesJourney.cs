using Gorvash.Client;
using Gorvash.Economy;
using Gorvash.Server;

namespace Gorvash.Robot;

/// <summary>A match fills the codex, which pays once for each discovery; the rankings lead to a rival's profile.</summary>
sealed class LeaguesJourney() : SoloJourney("leagues")
{
    const string Rival = "Juniper", Foreigner = "Oskari";

    protected override async Task Walk(Player player)
    {
        await player.Press("Codex");
        await player.Press("EnemiesTab");
        await player.See("Odds and Ends");
        player.Expect(!player.CanPress("Rattle"), "no foe to be known before the first match");
        await player.GoToLobby();

        var matches = await PlayUntilARelicPays(player);
        await ReadCodex(player);

        await player.Press("Profile");
        await player.See($"Matches: {matches}");
        await player.GoToLobby();

        player.Machine.World.Backstage.Visit(player.User.Id, AddRivals);
        await ReadRankings(player);
    }

    /// <summary>
    /// Plays until the codex has a relic that pays a reward, and returns the number of matches. One match may not be enough, since it may
    /// offer only common and rare relics. Ends on the codex screen.
    /// </summary>
    static async Task<int> PlayUntilARelicPays(Player player)
    {
        for (var matches = 1; ; matches++)
        {
            player.Expect(matches <= 5, "a relic that pays among the offers of five matches");
            await player.PlayMatch();
            await player.GoToLobby();
            await player.Press("Codex");
            await player.WaitFor("CodexMenu");
            await player.Wait(1);
            if (FirstRelic(player) is not null) return matches;

            await player.GoToLobby();
        }
    }

    static async Task ReadCodex(Player player)
    {
        await ClaimAndOpen(player, FirstRelic(player)!, "CodexRelicPopup");

        await player.Press("EnemiesTab");
        await ClaimAndOpen(player, "Rattle", "EnemyInfoMenu");

        await player.KillAndRestart();
        await player.Press("Codex");
        await player.Press("EnemiesTab");
        await player.Press("Rattle");
        await player.See("Nobody is home");
        await player.GoToLobby();
    }

    /// <summary>Returns the first relic in the codex that pays a reward, or null. Common and rare relics don't pay.</summary>
    static string? FirstRelic(Player player)
    {
        var codex = player.Machine.Client.Resolve<CodexRewardsSystem>();
        return player.Machine.Pressable.Select(control => control.Name).FirstOrDefault(name =>
            name.StartsWith("Entry/RELIC_") && codex.FindCodexRewardByAssociatedKey(name["Entry/".Length..]) is not null);
    }

    static async Task ClaimAndOpen(Player player, string entry, string page)
    {
        int Wealth() => player.User.Resources.Values.Sum(amount => amount.Value);

        var before = Wealth();
        await player.Press(entry);
        await player.Until(() => Wealth() > before, $"the reward for {entry}");
        await player.WaitFor("CodexMenu");

        await player.Press(entry);
        await player.WaitFor(page);
        await player.Back();
        await player.WaitFor("CodexMenu");
    }

    static async Task ReadRankings(Player player)
    {
        await player.Press("Ranking");
        await player.See(Foreigner);

        await player.Press("LocalTab");
        await player.Until(() => player.Machine.Shows(Rival) && !player.Machine.Shows(Foreigner), "the country's players alone");

        await player.Press("HeroesTab");
        await player.Press("HERO_ZODO");
        await player.See("777");

        await player.Press("Player");
        await player.Press("WatchProfile");
        await player.See("Matches: 61");
        await player.Press("HeroesTab");
        await player.See("Moss");
        await player.GoToLobby();
    }

    /// <summary>Creates so many players with more trophies that this player is far down the ranking.</summary>
    static bool AddRivals(Call call, Server.Player player)
    {
        void Add(string name, string country, int trophies, int withZodo)
        {
            var rival = call.Players.Create(call.Chance.NextHex(32), Nicks.Tag(name, call.Players, call.Chance)!);
            Seeding.Complete(rival, call.Content.Model);
            call.Grant(rival, Prize.Hero("HERO_ZODO"));
            (rival.Account.Country, rival.Account.Elo) = (country, trophies);
            rival.Data.Heroes["HERO_ZODO"].Elo = withZodo;
            rival.Data.Statistics["PLAY_HERO_ZODO"].IntValue = 61;
        }

        Add(Foreigner, "XX", 2400, withZodo: 900);
        Add(Rival, player.Account.Country, 1900, withZodo: 777);
        foreach (var place in Enumerable.Range(1, 12)) Add($"Pebble{place}", player.Account.Country, 1000 - 60 * place, withZodo: 0);
        return true;
    }
}
