using Gorvash.Client;
using Gorvash.Server;

namespace Gorvash.Robot;

/// <summary>Where the game has a page in a store, a player who has just won is asked for a review.</summary>
sealed class ReviewJourney() : SoloJourney("review")
{
    const string Page = "https://store.invalid/gorvash", Question = "Enjoying Gorvash?";

    /// <summary>Players with fewer trophies aren't asked for a review.</summary>
    const int Trophies = 50;

    /// <summary>
    /// Game data in which the hero Diz has deadly attacks from level 2 on, so that the player wins. The bots of the lowest league stay at
    /// level 1.
    /// </summary>
    const string StrongDiz = """{ "stats": { "HERO_DIZ": { "auto_attack_damage": [500] } } }""";

    public override Staging Staging => new() { Adapt = AddPage, ExtraGameData = StrongDiz };

    protected override async Task Walk(Player player)
    {
        player.Machine.World.Backstage.Visit(player.User.Id, Promote);
        await player.KillAndRestart();
        await player.GoToLobby();

        await Win(player);
        await player.See(Question);
        string? opened = null;
        player.Machine.Client.Resolve<UrlOpener>().Opened += address => opened = address.ToString();
        await player.Press("Rate it");
        await player.Until(() => opened == Page, "the game's page to open");
    }

    static async Task Win(Player player)
    {
        for (var matches = 1; ; matches++)
        {
            player.Expect(matches <= 10, "to win one of ten matches");
            await player.Press("Play");
            await player.Fight();
            var hasWon = player.Machine.Client.Resolve<MultiplayerCachedInfoService>().GetLocalPlayerPosition() == 1;
            await player.GoToSummary();
            await player.Press("Leave");
            if (hasWon && player.User.Elo.Value >= Trophies) return;
        }
    }

    static bool Promote(Call call, Server.Player account)
    {
        account.Account.Elo = 4 * Trophies;
        account.Data.TokenEntities["TOKEN_DIZ"].Level = 2;
        return true;
    }

    static ClientSetup AddPage(ClientSetup setup) => setup with { Settings = setup.Settings with { URL_GOOGLE_PLAY = Page } };
}
