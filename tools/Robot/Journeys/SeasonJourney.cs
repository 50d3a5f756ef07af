using Gorvash.Client;

namespace Gorvash.Robot;

/// <summary>
/// Claims rewards, skips a level, buys the premium pass, and plays a match that counts for the quests. Then keeps the screen open over a
/// midnight and over the end of the season.
/// </summary>
sealed class SeasonJourney() : SoloJourney("season")
{
    const string Pass = "SeasonPassMenu";

    protected override async Task Walk(Player player)
    {
        var seasons = player.Machine.Client.Resolve<SeasonPassEventsSystem>();
        var quests = player.Machine.Client.Resolve<GorvashQuestsSystem>();
        var season = seasons.CurrentActiveSeasonPass!;
        var gems = Balance(player, "gems");

        await player.Press("SeasonPass");
        await player.Press("Level0/Premium/Reward");
        await player.See("Activate the premium pass to claim this.");
        await Claim(player, "Level0/Free/Reward", "money");

        await player.Press("Skip");
        await player.Press("Buy");
        await player.Until(() => season.Rewards.LevelAt(season.CurrentPoints) == 1, "level 1");

        await player.Press("Activate");
        await player.Press("Buy");
        await player.WaitFor("PremiumPassPurchasedMenu");
        await player.WaitFor(Screens.Lobby);
        player.Expect(Balance(player, "gems") == gems - season.StaticModel.skipCost - season.StaticModel.premiumCost, "both prices paid");

        await player.Press("SeasonPass");
        await Claim(player, "Level1/Premium/Reward", "money");
        await player.GoToLobby();

        await player.Press("Play");
        await player.Fight();
        await player.GoToSummary();
        await player.Wait(2);
        player.Expect(quests.GetAllQuests().Any(quest => quest.CurrentGoalValue > 0), "a quest that the match has moved");
        await player.GoToLobby();

        await player.Press("Quests");
        await player.WaitFor(Pass);
        await player.Wait(1);
        var daily = quests.GetAllQuests()[0].Id;
        player.Machine.World.Clock.Skip(TimeSpan.FromDays(1));
        await player.Until(() => quests.GetAllQuests()[0].Id != daily, "the next day's quests");

        await player.Press("RewardsTab");
        player.Machine.World.Clock.Skip(TimeSpan.FromDays(5 * 365));
        var now = player.Machine.World.Clock.GetUtcNow().ToUnixTimeSeconds();
        await player.Until(() => seasons.CurrentActiveSeasonPass?.EndDate > now, "a new season");
        player.Expect(seasons.CurrentActiveSeasonPass is { IsPremiumPassUnlocked: false, CurrentPoints: 0 }, "a fresh start");
        await Claim(player, "Level0/Free/Reward", "money");
        await player.GoToLobby();
    }

    static int Balance(Player player, string resource) => player.User.Resources[resource].Value;

    static async Task Claim(Player player, string card, string resource)
    {
        var before = Balance(player, resource);
        await player.Press(card);
        await player.WaitFor("RewardOpeningMenu");
        player.Expect(Balance(player, resource) > before, $"{resource} for {card}");
        while (player.Screen != Pass) await player.Back();
    }
}
