using Gorvash.Client;
using Gorvash.Economy;
using Gorvash.GameData;
using Gorvash.Server;

namespace Gorvash.Robot;

/// <summary>
/// Plays matches of every kind, so that the clients' reports can be compared with the referee's verdicts. They are in all leagues, with
/// random heroes, levels, skills and skins, alone, with strangers and as a party. Now and then a player leaves. Run this with `--lag` and
/// `--loss` too.
/// </summary>
sealed class RefereeJourney() : Journey("referee")
{
    const int Rounds = 12;

    public override int Clients => 4;

    public override bool IsLong => true;

    public override async Task Walk(Player[] players)
    {
        players.BecomeFriends();
        var dice = players[0].Random;
        var leagues = MatchContent.BuiltIn.Data.eloRanges.Values.ToList();
        for (var round = 0; round < Rounds; round++)
        {
            // In most rounds each player is alone with the bots, since that gives the most matches in the same time.
            var elo = leagues[round % leagues.Count].min_elo + dice.Next(40, 200);
            await players.Together(player => player.ComeBackAs(elo));
            if (round % 6 == 5) await PlayAsParty(players);
            else await players.Together(player => PlayOrLeave(player, longestPause: round % 6 == 3 ? 3 : 60));
        }
    }

    /// <summary>Looks for a match after a random pause. Players who do so at about the same time meet in one match.</summary>
    static async Task PlayOrLeave(Player player, int longestPause)
    {
        await player.Wait(player.Random.Next(longestPause));
        await player.Press("Play");
        await player.FightOrLeave();
        await player.GoToLobby(patience: 60);
    }

    static async Task PlayAsParty(Player[] players)
    {
        await players.FormParty();
        await players.Together(async player =>
        {
            await player.Press("MatchControl/Ready");
            await player.FightOrLeave();
            await player.GoToLobby(patience: 60);
        });
    }
}

static class Wanderers
{
    extension(Player player)
    {
        /// <summary>
        /// Restarts the game with a random hero that has about `elo` trophies. Its level, skills and skin are random too.
        /// </summary>
        public async Task ComeBackAs(int elo)
        {
            var hero = "";
            var dice = new Random(player.Random.Next());
            await player.ComeBackWith((call, account) => hero = Refit(call, account, elo, dice));
            player.Machine.Client.Resolve<CharacterSelectedService>().SaveCharacterSelected(hero);
        }

        public async Task FightOrLeave()
        {
            if (player.Random.Next(4) > 0)
            {
                await player.Fight();
                return;
            }

            await player.Until(() => player.Machine.IsInMatch, "a match to begin", 120);
            for (var end = player.Random.Next(20, 900); end > 0 && player.IsFighting; end--) await player.FightAMoment();
            player.Hands.LetGo();
            await player.KillAndRestart();
        }
    }

    static string Refit(Call call, Server.Player account, int elo, Random dice)
    {
        var game = call.Content.Model;
        foreach (var skin in account.Data.Skins.Values) skin.IsUnlocked = true;
        foreach (var hero in account.Data.Heroes.Values)
        {
            var model = game.gorvashCharacters[hero.Id];
            var skins = game.skins.Values.Where(skin => skin.CharacterId == hero.Id).Select(skin => skin.Id).ToList();
            hero.Unlocked = true;
            hero.Elo = elo + dice.Next(30);
            hero.SelectedSkinId = skins[dice.Next(skins.Count)];

            var level = dice.Next(1, game.tokenEntities[model.tokenEntityId!].MaxLevel + 1);
            account.Data.TokenEntities[model.tokenEntityId!].Level = level;
            foreach (var id in game.skillTrees[model.skillTreeId!].skillNodes ?? [])
                account.Data.SkillNodes[id] = new() { Id = id, Unlocked = game.skillNodes[id].characterLevel <= level && dice.Next(3) > 0 };
        }

        account.Account.Elo = account.Data.Heroes.Values.Sum(hero => hero.Elo);
        return account.Data.Heroes.Keys.ElementAt(dice.Next(account.Data.Heroes.Count));
    }
}
