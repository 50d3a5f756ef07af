using Gorvash.Client;

namespace Gorvash.Robot;

/// <summary>
/// Plays two onboarding matches, which the game's own data doesn't have. The first is lost by doing nothing, the second is won.
/// </summary>
sealed class OnboardingJourney() : SoloJourney("onboarding")
{
    const string Matches = """
        {
          "onboardingMatches": {
            "HARD": { "id": "HARD", "index": 1, "wave": "WAVE_SUN", "rewards": ["GEMS"] },
            "EASY": { "id": "EASY", "index": 2, "wave": "WAVE_TUTO", "rewards": ["COINS", "POINTS"] }
          },
          "onboardingMatchesRewards": {
            "GEMS": { "id": "GEMS", "type": "resource", "name": "gems", "amount": 5 },
            "COINS": { "id": "COINS", "type": "RESOURCE", "name": "money", "amount": 70 },
            "POINTS": { "id": "POINTS", "type": "resource", "name": "gorvash_points", "amount": 30 }
          }
        }
        """;

    public override Staging Staging => new()
    {
        Adapt = setup => setup with { Settings = new() { ONBOARDING_ENABLED = true } },
        ExtraGameData = Matches,
    };

    protected override async Task Walk(Player player)
    {
        await player.Press("Play");
        await player.WaitFor(Screens.Ranking, seconds: 300);
        await player.See("Defeat");
        await player.GoToLobby();
        await player.See("0/2");
        player.Expect(!player.CanPress("Friends"), "no friends before the practice is over");

        player.Machine.World.Backstage.Visit(player.User.Id, (_, account) =>
        {
            account.Data.LastOnboardingMatchIndex = 1;
            return account.Data.Progress.Remove("TUTORIAL_MAIN_MENU_02");
        });
        await player.KillAndRestart();
        await player.See("1/2");
        var coins = Coins();
        await player.Press("Play");
        await player.Fight();
        await player.Press("Continue");

        await player.See("2/2");
        await player.See("Enough practice");
        player.Expect(Coins() == coins + 70 && !player.Machine.Shows("2/2"), "the reward, and the strip gone");
        await player.Press("Play");
        await player.Until(() => player.Machine.Client.Resolve<RelayClientWrapper>().IsInRoom, "a search for rivals");

        int Coins() => player.User.Resources["money"].Value;
    }
}
