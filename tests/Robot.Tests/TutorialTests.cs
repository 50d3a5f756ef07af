using Gorvash.Client;
using Gorvash.Economy;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Menus;
using static Gorvash.Menus.eTutorial;

namespace Gorvash.Robot.Tests;

/// <summary>The lobby's tutorials without the matches between them, which the journey first-hour plays too.</summary>
public sealed class TutorialTests
{
    [Fact]
    public void The_hand_leads_to_a_gift_a_skill_a_level_and_a_second_hero() => Walk(async player =>
    {
        await player.Forget([.. Enum.GetValues<eTutorial>().Except([TUTORIAL_GAMEPLAY])]);
        await new FirstHour(player).Live();

        var client = player.Machine.Client;
        var diz = client.Resolve<GorvashCharacterSystem>().FindCharacterById("HERO_DIZ")!;
        Assert.Equal((2, 1), (diz.Level, diz.SkillTree.Nodes.Count(node => node.IsUnlocked)));
        Assert.Equal("HERO_ZODO", client.Resolve<CharacterSelectedService>().GetCharacterSelected().Id);
        Assert.True(GiftOf(player).Purchased);
    });

    [Fact]
    public void One_tour_comes_after_a_match_and_first_the_one_that_brings_a_button() => Walk(async player =>
    {
        await player.Forget([TUTORIAL_SKILL_TREE, TUTORIAL_SHOP]);
        await player.Press("Settings");
        await player.Back();
        await player.Until(() => player.User.IsTutorialRunning, "a tour");
        Assert.Equal(nameof(TUTORIAL_SHOP), player.User.CurrentTutorialId);

        await player.Hit(Key.Escape);
        Assert.DoesNotContain(player.Machine.Tree.Running<LeavePopup>(), popup => popup.IsAsking);

        while (player.User.IsTutorialRunning)
        {
            await player.Wait(1);
            if (player.Machine.Pressable is [_, ..] offered) await player.Click(player.NearestToTheHand(offered));
        }

        await player.GoToLobby();
        await player.Press("Settings");
        await player.Back();
        await player.Wait(2);
        Assert.False(player.User.IsTutorialRunning);
    });

    [Fact]
    public void A_new_skin_can_be_put_on_before_a_tour_has_led_to_it() => Walk(async player =>
    {
        await player.Forget([TUTORIAL_LEVEL_UP, TUTORIAL_NEW_CHARACTER, TUTORIAL_SKILL_TREE], coins: 0);
        await player.Until(() => player.CanPress("Play"), "the lobby");
        Assert.False(player.CanPress("Skins") || player.CanPress("Heroes"));

        await player.ComeBackWith((_, account) => account.Data.Skins["SKIN_DIZ_CARDS"].IsUnlocked = true);
        await player.Press("Skins");
        await player.Press("SKIN_DIZ_CARDS");
        await player.GoToLobby();
        Assert.True(player.CanPress("Heroes"));
    });

    [Fact]
    public void A_lesson_that_waited_until_a_party_was_over_does_not_begin_behind_another_page() => Walk(async player =>
    {
        await player.Forget([TUTORIAL_HERO_ROAD]);
        var party = player.Machine.Client.Resolve<PartyService>();
        party.CreateParty("alone");
        await player.Until(() => party.IsLocalPlayerInParty, "the party");
        await player.Press("HeroRoad");
        await player.Until(() => player.CanPress("Info"), "the hero road");
        await player.Wait(1);
        party.LeaveParty();
        await player.Until(() => !party.IsEngaged, "the end of the party");

        await player.Press("Info");
        await player.WaitFor("FeatureInfoMenu");
        await player.Wait(1);
        Assert.False(player.User.IsTutorialRunning);

        await player.GoToLobby();
        await player.Press("HeroRoad");
        await player.Until(() => player.User.IsTutorialRunning, "the lesson");
    });

    [Fact]
    public void Whoever_only_presses_gold_after_a_match_comes_to_the_tutorial_that_waits() => Walk(async player =>
    {
        await player.Forget([TUTORIAL_SKILL_TREE], matches: 2);
        await player.Press("Play");
        await player.Fight();
        for (var screen = 0; screen < 6 && !player.User.IsTutorialRunning; screen++)
        {
            await player.Wait(4);
            await player.Hit(Key.Enter);
        }

        await player.See("a new trick");
    });

    [Fact]
    public void The_hand_leads_to_the_skill_tree_only_who_can_pay_for_a_skill() => Walk(async player =>
    {
        await player.Forget([TUTORIAL_SKILL_TREE], coins: 79);
        await player.Wait(2);
        Assert.False(player.User.IsTutorialRunning);

        await player.Forget([TUTORIAL_SKILL_TREE], coins: 80);
        var gems = player.User.Resources["gems"].Value;
        await new FirstHour(player).Live();

        var diz = player.Machine.Client.Resolve<GorvashCharacterSystem>().FindCharacterById("HERO_DIZ")!;
        Assert.Equal((1, gems), (diz.SkillTree.GetUnlockedSkillIds().Count(), player.User.Resources["gems"].Value));
    });

    [Fact]
    public void A_screen_that_gives_way_to_another_is_no_moment_for_a_tutorial() => Walk(async player =>
    {
        await player.Forget([TUTORIAL_SKILL_TREE]);
        await player.Press("Slot1/Invite");
        await player.Press("AddFriends");
        await player.WaitFor("FriendsMenu");
        Assert.False(player.User.IsTutorialRunning);

        await player.Back();
        await player.See("a new trick");
    });

    [Fact]
    public void A_gift_that_has_run_out_neither_starts_the_shops_tutorial_nor_ends_it() => Walk(lagMs: 2000, steps: async player =>
    {
        await player.Forget([TUTORIAL_SHOP]);
        await player.Press("Settings");
        await player.Wait(1);
        GiftOf(player).EndTime = 0;
        await player.GoToLobby();
        await player.Wait(.3f);

        Assert.False(player.User.IsTutorialRunning || player.CanPress("Shop"));
    });

    [Fact]
    public void The_lobby_answers_again_when_the_onboarding_strips_leaving_is_cut_short() => Walk(async player =>
    {
        await player.See("0/2");
        player.Machine.Client.Resolve<GorvashGameDynamicModel>().LastOnboardingMatchIndex = 2;
        await player.Press("Settings");
        await player.Back();
        await player.See("2/2");
        await player.Wait(.3f);
        Assert.False(player.CanPress("Play"));

        player.Machine.Texts.Find(seen => seen.Label.Text == "2/2").Label.Node.Parent!.KillTweens();
        await player.Until(() => player.CanPress("Play"), "Play", seconds: .3f);
    }, new OnboardingJourney().Staging);

    [Fact]
    public void A_graph_can_open_pages_and_start_a_match() => Walk(async player =>
    {
        var graph = Launch(player, """
            { "start": "Info", "states": {
                "Info": { "actions": [{ "do": "ShowFeatureInfoMenu", "featureType": "HERO_ESSENCES" }], "on": { "FINISHED": "Page" } },
                "Page": { "actions": [{ "do": "ShowPlayGameFeatureMenu" }], "on": { "NEXT": "Pass" } },
                "Pass": { "actions": [{ "do": "ShowPremiumPassPopup" }], "on": { "NEXT": "Hide" } },
                "Hide": { "actions": [{ "do": "HideAllMenus" }], "on": { "FINISHED": "Play" } },
                "Play": { "actions": [{ "do": "PlayGame" }] } } }
            """);

        await player.Press("Got it");
        await player.See("Your first fight");
        graph.SendEvent("NEXT");
        await player.WaitFor("PremiumPassPopupMenu");
        graph.SendEvent("NEXT");
        await player.Press("Cancel");
        await player.WaitFor(Screens.Lobby);
    });

    [Fact]
    public void A_graph_leads_back_to_the_lobby_from_a_screen_that_had_hidden_it() => Walk(async player =>
    {
        await player.Press("Friends");
        await player.WaitFor("FriendsMenu");
        await player.Wait(1);
        Launch(player, """{ "start": "Hide", "states": { "Hide": { "actions": [{ "do": "HideAllMenus" }] } } }""");
        await player.Until(() => player.CanPress("Play"), "Play", seconds: 2);
    });

    static Client.Kernel.Fsm Launch(Player player, string graph)
    {
        var folder = Directory.CreateTempSubdirectory();
        File.WriteAllText(Path.Combine(folder.FullName, "tour.json"), graph);
        var tour = new Client.Kernel.Fsm(Path.Combine(folder.FullName, "tour")) { IsManualUpdate = false };
        player.Machine.Tree.FindScene(LobbyScene.Instance.Name)!.Add(new Node("Tour") { tour });
        tour.Initialize();
        tour.Enable();
        folder.Delete(recursive: true);
        return tour;
    }

    static OfferDynamicModel GiftOf(Player player) =>
        player.Machine.Client.Resolve<OffersSystem>().Offers.Values.Single(offer => offer.VisualType == OfferVisualTypes.Daily);

    static void Walk(Func<Player, Task> steps, Staging? staging = null, int lagMs = 0)
    {
        var report = Outing.Run(new Options { Journey = new Improvised(steps, staging), LagMs = lagMs });
        Assert.True(report.Ok && report.Warnings.Count == 0, report.Text());
    }
}
