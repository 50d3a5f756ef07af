using System.Globalization;
using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus.Tests;

public sealed class DialogTests : TestMenus, IAnalyticsProvider
{
    readonly GorvashButton _play, _twin;
    readonly GorvashMenuView _screen;
    int _finished;

    public DialogTests() => _screen = Open(
        new Node("PlayPlace", Place.TopLeft(300, 100)) {
            new Targetable("PLAY"),
            Buttons.Plain("Go", Theme.Violet, Place.Fill).As(out _play),
        },
        Buttons.Plain("Go", Theme.Violet, Place.TopRight(300, 100)).As(out _twin));

    DialogFromFileSystem Scripts => Resolve<DialogFromFileSystem>();

    DialogService Dialogs => Resolve<DialogService>();

    Label Line => Dialogs.Popup.Box.Line;

    [Fact]
    public void A_line_is_typed_and_the_first_tap_completes_it_while_the_second_leads_on()
    {
        Launch("# Hello\r\n\r\n[DIZ]\r\nDIALOG_SAMPLE\r\n{dialog hide}\r\n{FILTER NONE}");
        Settle();
        Assert.InRange(Line.ShownLetters, 1, Line.LetterCount - 1);
        Assert.Equal("Diz", Dialogs.Popup.Box.Title!.Label.Text);

        Tap(Key.Space);
        Settle();
        Assert.Equal(Line.LetterCount, Line.ShownLetters);
        Assert.Equal(0, _finished);

        Click(_play);
        Settle();
        AssertEndedFree();
        Assert.Empty(Logged.Problems);
    }

    [Fact]
    public void Only_the_very_target_answers_and_it_does_so_through_the_veil()
    {
        _play.onClick += () => Heard.Add("target");
        _twin.onClick += () => Heard.Add("twin");
        Launch("DIALOG_SAMPLE NO_WAIT\n{CLICK PLAY}\n{DIALOG HIDE}\n{FILTER NONE}");
        Tree.Run(10);
        Assert.NotNull(Resolve<PointerService>().Target);

        Click(_twin);
        Click(_play);
        Settle();

        Assert.Equal(["target"], Heard);
        Assert.Null(Resolve<PointerService>().Target);
        AssertEndedFree();
    }

    [Fact]
    public void Enter_presses_what_the_hand_points_at_and_only_then()
    {
        _play.onClick += () => Heard.Add("target");
        Launch("{CLICK PLAY}\n{FILTER NONE}");
        Settle();

        for (var times = 0; times < 2; times++)
        {
            Tap(Key.Enter);
            Settle();
        }

        Assert.Equal(["target"], Heard);
        AssertEndedFree();
    }

    [Fact]
    public void A_menu_that_moves_does_not_undo_the_lock_of_a_script()
    {
        Launch("{WAIT_EVENT Later}");
        UI.HideMenu(_screen);
        Settle();
        Assert.True(IsGateShut);

        Resolve<UIEventsEmitter>().SendEvent("later");
        Settle();
        Assert.Equal(0, _finished);

        Resolve<UIEventsEmitter>().SendEvent("Later");
        Settle();
        Assert.Equal(1, _finished);
    }

    [Theory]
    [InlineData("{DIALOG SHOW}\n{DANCE}", "Not recognized command on dialog. Command {DANCE}")]
    [InlineData("{WAIT_EVENT x perhaps}", "line 1")]
    [InlineData("{TUTORIAL_LOCK true NO_SUCH_BUTTON}", "NO_SUCH_BUTTON")]
    [InlineData("{CLICK NOWHERE}\n{FILTER NONE}", "target not found NOWHERE")]
    [InlineData("{VISIBILITY PLAY HIDE}\n{CLICK PLAY}\n{FILTER NONE}", "can't be pressed")]
    [InlineData("{PARTICLE PLAY CONFETTI PLAY}\n{FILTER NONE}", "no effect 'CONFETTI'")]
    [InlineData("{DARK_SCREEN SHOW}\n{PAUSE_GAME}", "failed in line 2")]
    [InlineData("{DIALOG MAYBE}\n{FILTER NONE}", "neither SHOW nor HIDE")]
    [InlineData("{DIALOG SHOW}\n{TIME_SPEED 0}\n{TUTORIAL_LOCK true SHOP_BUTTON_SHOW}", "failed in line 3")]
    public void A_broken_script_says_so_and_leaves_the_player_free(string script, string error)
    {
        Resolve<ISelectService>().Lock("Earlier");
        Launch(script);
        Tree.Run(8);

        Assert.Contains(Logged.Errors, line => line.Contains(error));
        AssertEndedFree();
    }

    [Fact]
    public void A_press_that_leads_nowhere_is_not_waited_on_for_ever()
    {
        Launch("{CLICK PLAY ShopMenu_opened}\n{FILTER NONE}");
        Settle();
        Click(_play);
        Settle();
        Assert.Equal(0, _finished);

        Tree.Run(10);
        AssertEndedFree();
    }

    [Fact]
    public void A_second_launch_ends_the_first_with_its_hand()
    {
        Scripts.Launch("{CLICK PLAY}\n{TIME_SPEED 3}", () => Heard.Add("first"));
        Settle();
        Launch("{WAIT 0.1}\n{FILTER NONE}");
        Settle();
        Click(_play);
        Settle();

        Assert.Empty(Heard);
        Assert.Null(Resolve<PointerService>().Target);
        AssertEndedFree();
    }

    [Fact]
    public void An_error_can_be_answered_over_a_dialog()
    {
        var popup = Resolve<GenericPopupMenuController>();
        Launch("DIALOG_SAMPLE");
        popup.ShowMenu(new GenericPopupData("Oh", "No", "OK") { IsError = true, OnConfirmCallback = () => Heard.Add("answered") });
        Settle();

        Click(popup.Menu.ConfirmButton);
        Settle();

        Assert.Equal(["answered"], Heard);
    }

    [Fact]
    public void Numbers_read_alike_on_every_machine()
    {
        var before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new CultureInfo("") { NumberFormat = { NumberDecimalSeparator = ",", NumberGroupSeparator = "." } };
        Launch("{TIME_SPEED 0.5}");
        CultureInfo.CurrentCulture = before;

        Assert.Equal(.5f, Tree.Clock.Scale);
    }

    [Fact]
    public void The_next_scene_runs_at_its_own_speed()
    {
        Launch("{TIME_SPEED 0.5}");
        Settle();

        Tree.LoadScene("Next", SceneMode.Single);

        Assert.Equal(1, Tree.Clock.Scale);
    }

    [Fact]
    public void Commands_are_reported_by_their_place_and_not_by_their_line()
    {
        Scripts.CommandCompleted += (command, step, _) => Heard.Add($"{step} in {command.Line}");
        Launch("# A remark\n\n{BOX 7}\n[NONE]\n{FILTER NONE}");
        Settle();

        Assert.Equal(["1 in 3", "2 in 4", "3 in 5"], Heard);
    }

    [Fact]
    public void Analytics_hear_of_waits_and_lines_under_the_scripts_own_name()
    {
        new DialogFromFileEventListener(Scripts, this).Initialize();
        Scripts.Launch("{BOX 0}\n{WAIT 0.1}\n[DIZ]\nDIALOG_SAMPLE NO_WAIT", name: "tutorials/hello");
        Settle();

        Assert.Equal(["TUTORIAL TUTORIAL_STEP hello Step_2", "TUTORIAL TUTORIAL_STEP hello Step_4"], Heard);
    }

    [Fact]
    public void Pictures_follow_one_another_and_a_hasty_hide_is_not_lost()
    {
        Launch("{DIALOG SHOW}\n{IMAGE icon_gift}\n{IMAGE icon_crown}");
        Tree.Run(2);
        Assert.Equal("icon_crown", Dialogs.Popup.ExtraImage.Shown);

        Launch("{IMAGE icon_gift}\n{IMAGE hide}");
        Tree.Run(2);
        Assert.Null(Dialogs.Popup.ExtraImage.Shown);
    }

    [Fact]
    public void An_effect_plays_over_the_veil_and_goes_when_it_is_over()
    {
        Launch("{DIALOG SHOW}\n{PARTICLE PLAY SPARKS PLAY}");
        Tree.Run(.6f);

        var effect = Assert.Single(Tree.Running<UIParticles>(), each => each.Count > 0).Node;
        Assert.Equal(_play.Node.Rect.InWindow.Centre, effect.Rect.InWindow.Centre);
        Assert.Equal(DialogDepths.Layer, effect.GetInParents<Canvas>()!.Layer);

        Tree.Run(2);
        Assert.True(effect.IsGone);
    }

    [Fact]
    public void The_hand_follows_an_id_that_goes_to_another_cell()
    {
        _play.onClick += () => Heard.Add("old");
        _twin.onClick += () => Heard.Add("new");
        Launch("{CLICK PLAY}\n{FILTER NONE}");
        Settle();

        _twin.Node.Add(new Targetable());
        Resolve<TargetableService>().Reassign("PLAY", _twin.Node);
        Settle();
        Click(_play);
        Click(_twin);
        Settle();

        Assert.Equal(["new"], Heard);
        AssertEndedFree();
    }

    [Fact]
    public void A_cell_that_is_used_again_gives_up_its_old_id()
    {
        var targets = Resolve<TargetableService>();
        targets.SetTargetable("OTHER", _play.Node.Parent!);

        Assert.False(targets.HasTarget("PLAY"));
        Assert.True(targets.HasTarget("OTHER"));
    }

    [Fact]
    public void The_checker_finds_each_kind_of_slip()
    {
        var folder = Directory.CreateTempSubdirectory();
        File.WriteAllText(Path.Combine(folder.CreateSubdirectory("dialogs").FullName, "bad.txt"),
            "[NOBODY]\nNO_TEXT\n{CLICK PLAY}\n{CLICK PLEY}\n{CLACK}\n{WAIT soon}\n{IMAGE none}\n{PLAY_SOUND none}\n{WAIT_EVENT none}");
        File.WriteAllText(Path.Combine(folder.CreateSubdirectory("graphs").FullName, "onboarding.json"),
            """
            { "start": "S", "states": { "S": { "actions": [
                { "do": "LaunchDialog", "dialogName": "gone" },
                { "do": "HasTarget", "target": "PLEY" },
                { "do": "IsScreenOnTop", "screen": "Shop" }
            ] } } }
            """);
        var problems = DialogChecker.Check(folder.FullName);
        folder.Delete(recursive: true);

        Assert.Equal(
            ["line 1", "line 2", "line 4", "line 5", "line 6", "line 7", "line 8", "line 9"],
            problems.SkipLast(3).Select(each => each.Record));
        Assert.Equal(["dialogName", "target", "screen"], problems.TakeLast(3).Select(each => each.Key));
    }

    bool IAnalyticsProvider.SendEvent(AnalyticsEvent sent)
    {
        Heard.Add(string.Join(' ', ((DesignEvent)sent).Categories!));
        return true;
    }

    void IAnalyticsProvider.SetUserId(string userId) { }

    void Launch(string script) => Scripts.Launch(script, () => _finished++);

    void AssertEndedFree()
    {
        Assert.Equal(1, _finished);
        Assert.False(IsGateShut);
        Assert.False(Dialogs.IsVisible);
        Assert.Same(_screen, UI.TopMostMenu);
        Assert.Equal(1, Tree.Clock.Scale);
    }
}
