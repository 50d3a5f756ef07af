using Gorvash.Client;
using Gorvash.Menus;

namespace Gorvash.Robot;

/// <summary>
/// How a newcomer plays on after choosing a name: does what the hand points at, and otherwise plays matches and claims rewards. Each move
/// depends only on what the screen shows, so the newcomer can continue from any situation.
/// </summary>
sealed class FirstHour(Player player)
{
    const float SecondsToRead = 3.5f, Glance = .6f;

    static readonly TimeSpan Longest = TimeSpan.FromHours(2);

    static readonly string[] Tutorials =
        [.. Enum.GetValues<eTutorial>().Except([eTutorial.TUTORIAL_NAME, eTutorial.NONE]).Select(tutorial => $"{tutorial}")];

    static readonly string[] Errands = ["TrophyRoad", "SeasonPass", "HeroRoad", "Play"];

    static readonly string[] LobbyButtons =
        [.. Errands, "Heroes", "Skins", "Codex", "Quests", "Shop", "Ranking", "Settings", "Friends", "News", "Profile"];

    /// <summary>Controls that lead on from a screen. The first one that can be pressed is used, or Escape if there is none.</summary>
    static readonly string[] WaysOn = ["Collect", "Claim", "Continue", "Leave", "Accept", "Confirm"];

    int _errand;

    /// <summary>Tutorials that the player hasn't finished, according to the server. No move depends on this.</summary>
    List<string> Missing => player.Machine.World.Backstage.Visit(player.User.Id, (_, account) =>
        Tutorials.Where(tutorial => account.Data.Progress.GetValueOrDefault(tutorial)?.CurrentLevel != -1).ToList());

    /// <summary>Plays until all tutorials are finished, and the lobby has all of its buttons. Calls `meanwhile` before each move.</summary>
    public async Task Live(Func<Task>? meanwhile = null)
    {
        await LiveUntil(() => Missing.Count == 0, () => $"got through {string.Join(", ", Missing)}", meanwhile);
        await player.GoToLobby();
        foreach (var button in LobbyButtons) await player.Until(() => player.CanPress(button), $"the lobby's button {button}");
    }

    /// <summary>Plays until one more match has been paid. The player may be anywhere in the first hour.</summary>
    public async Task PlayOneMatch()
    {
        var paidBefore = player.TimesPaid;
        await LiveUntil(() => player.TimesPaid > paidBefore, () => "was paid for one more match");
    }

    public async Task LiveUntil(Func<bool> isDone, Func<string> what, Func<Task>? meanwhile = null)
    {
        var end = player.Machine.World.Clock.Played + Longest;
        while (!isDone())
        {
            if (player.Machine.World.Clock.Played > end) throw player.Failure($"never {what()}");
            if (player.IsStuck) throw player.Failure("is locked out");

            await player.Wait(Glance);
            if (meanwhile is not null) await meanwhile();

            // `meanwhile` may have restarted the game.
            await player.Until(() => player.Machine.IsSignedIn, "the sign-in");
            if (!isDone()) await Move();
        }
    }

    async Task Move()
    {
        var controls = player.Machine.Pressable;
        player.Expect(!player.IsFighting || !player.User.IsTutorialRunning, "no tutorial in a match");

        if (player.IsFighting) await player.Fight();
        else if (controls.Count == 0 || player.Screen == "LoadingScreenMenu") return;
        else if (player.Fingertip is not null || player.CanPress("NextLine")) await Obey();
        else if (player.Screen == Screens.Lobby) await RunErrand();
        else if (player.CanPress("PlayAgain") && player.Random.Next(4) == 0) await player.Press("PlayAgain");
        else if (Array.Find(WaysOn, player.CanPress) is { } way) await player.Click(player.Find(way)!.Value);
        else if (HeroToWake() is { } hero) await player.Click(hero);
        else await player.Hit(Key.Escape);
    }

    async Task Obey()
    {
        await player.Wait(SecondsToRead);
        if (player.Machine.Pressable is [_, ..] offered) await player.Click(player.NearestToTheHand(offered));
    }

    /// <summary>Presses the next of the `Errands`. If its button is missing, presses Ready, which replaces Play in a party.</summary>
    async Task RunErrand()
    {
        var errand = Errands[_errand++ % Errands.Length];
        if ((player.Find(errand) ?? player.Find("MatchControl/Ready")) is { } button) await player.Click(button);
    }

    /// <summary>
    /// Returns the control that leads to the road's first hero once the player has enough essence for it: its slot on the road, and then
    /// the button on its page. Otherwise returns null.
    /// </summary>
    Reachable? HeroToWake() =>
        player.Machine.Client.Resolve<HeroRoadsSystem>().GetPurchasePrices("HERO_ZODO") is { Gems: 0 }
            ? player.Find("HERO_ZODO_SLOT") ?? (player.Machine.Shows("Zodo") ? player.Find("Unlock") : null)
            : null;
}
