using System.Text.RegularExpressions;
using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Robot;

/// <summary>
/// Keeps each screen open over a midnight and over the end of a season, and plays a match over the end of a season. Meanwhile the server's
/// date is years ahead of the computer's. Afterwards, a screen must show the same as when it is opened again.
/// </summary>
sealed partial class MidnightJourney() : SoloJourney("midnight")
{
    const int Day = 24 * 60 * 60;

    /// <summary>A hero that the player has, and one that is still to come.</summary>
    const string Own = "HERO_DIZ_CARD", Locked = "HERO_DOVEDU_CARD";

    static readonly string[][] Ways =
    [
        [], ["Shop"], ["Shop", "PremiumPass"], ["SeasonPass"], ["SeasonPass", "Activate"], ["SeasonPass", "Skip"], ["Quests"],
        ["Heroes"], ["Heroes", Own], ["Heroes", Own, "SkillTree"], ["Heroes", Own, "Improve"], ["Heroes", Locked],
        ["Skins"], ["Skins", "SKIN_DIZ_CARDS"], ["HeroRoad"], ["HeroRoad", "HERO_DOVEDU_SLOT"],
        ["TrophyRoad"], ["Codex"], ["Ranking"], ["Profile"], ["Friends"], ["News"], ["Settings"],
    ];

    public override bool IsLong => true;

    /// <summary>Matches texts that change by themselves: countdowns, and the marks on what hasn't been seen yet.</summary>
    [GeneratedRegex(@"\d+ ?[dhms]\b|^new!?$", RegexOptions.IgnoreCase)]
    private static partial Regex Fleeting { get; }

    protected override async Task Walk(Player player)
    {
        player.Machine.ClockBehind = TimeSpan.FromDays(3 * 365);
        await new[] { player }.ComeBackAfter(player.Machine.ClockBehind);

        await PlayOverTheSeasonsEnd(player);
        foreach (var way in Ways)
        {
            await player.GoToLobby();

            // The first visit removes the screen's marks on what is new, which would otherwise differ between the later visits.
            await Open(player, way);
            await SitThrough(player, way, "midnight", () => (Now(player) / Day + 1) * Day);
            await SitThrough(player, way, "the season's end", () => Season(player).EndDate);
        }
    }

    /// <summary>Plays a match over the end of a season. Its points must count for the new season, in which the match ends.</summary>
    static async Task PlayOverTheSeasonsEnd(Player player)
    {
        var end = Season(player).EndDate;
        await ComeTo(player, end - 40);
        await player.Press("Play");
        await player.Fight();
        await player.GoToLobby();
        player.Expect(Season(player) is { CurrentPoints: > 0 } season && season.StartDate == end, "the match's points in the new season");
    }

    static async Task SitThrough(Player player, string[] way, string what, Func<int> moment)
    {
        var at = moment();
        await ComeTo(player, at - 120);
        await Open(player, way);
        var screen = player.Screen;

        player.Machine.World.Clock.Skip(TimeSpan.FromSeconds(at - 2 - Now(player)));
        await player.Wait(6);
        player.Expect(player.Screen == screen, $"{screen} to stay open over {what}");
        ExpectTheNewDay(player, at);

        var left = Read(player);
        await player.GoToLobby();
        await Open(player, way is [] ? ["Settings"] : []);
        await player.GoToLobby();
        await Open(player, way);
        var fresh = Read(player);
        if (left.SetEquals(fresh)) return;

        var (stale, missing) = (string.Join(" | ", left.Except(fresh)), string.Join(" | ", fresh.Except(left)));
        player.Machine.World.Findings.Note(Fault.Error, $"After {what} {screen} still reads '{stale}', and not yet '{missing}'.");
    }

    static void ExpectTheNewDay(Player player, int midnight)
    {
        var offers = player.Machine.Client.Resolve<OffersSystem>().Offers.Values;
        var quests = player.Machine.Client.Resolve<GorvashQuestsSystem>().GetAllQuests();

        player.Expect(Season(player).EndDate > midnight, "a running season");
        player.Expect(offers.All(offer => offer.EndTime > midnight), "no offer that has ended");
        player.Expect(offers.Any(offer => offer is { VisualType: OfferVisualTypes.Daily, Purchased: false }), "the new day's gift");
        player.Expect(quests.Any(quest => quest.Record.EndTime == midnight + Day), "the new day's quests");
    }

    /// <summary>Goes to the lobby and skips to the given time. Then waits a little, so that the game notices the new date.</summary>
    static async Task ComeTo(Player player, int time)
    {
        await player.GoToLobby();
        player.Machine.World.Clock.Skip(TimeSpan.FromSeconds(time - Now(player)));
        await player.Wait(2);
    }

    static async Task Open(Player player, string[] way)
    {
        foreach (var button in way)
        {
            await player.Press(button);
            await player.Wait(1);
        }

        await player.Wait(1);
    }

    static HashSet<string> Read(Player player) =>
    [
        .. player.Machine.Texts.Select(seen => seen.Label.Text).Where(text => !Fleeting.IsMatch(text)),
        .. player.Machine.Pressable.Select(control => control.Control.Node.Name),
    ];

    static int Now(Player player) => (int)player.Machine.World.Clock.GetUtcNow().ToUnixTimeSeconds();

    static SeasonPassEventController Season(Player player) =>
        player.Machine.Client.Resolve<SeasonPassEventsSystem>().CurrentActiveSeasonPass!;
}
