using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Engine.World;
using Gorvash.Look;

namespace Gorvash.MatchView.Tests.Hud;

public class FightHudTests : TestHud
{
    [Fact]
    public void The_living_stand_by_position_and_the_fallen_below_them_and_tab_shows_their_relics()
    {
        var relics = new RelicsUIModel(0, [4], [new RelicSlotUIModel("RELIC_001", "relic_001", 2)]);
        MatchScoreUIModel[] rows = [.. new[] { 3, 1, 4, 2 }.Select((position, player) =>
            new MatchScoreUIModel(player, false, position, "HERO_DIZ", "Name", false, 0, default, eMatchScoreState.ALIVE, relics))];
        var scores = Hud.Header.ScoresWidget;
        IEnumerable<int> FromTheTop() => scores.Pool.Widgets.OrderBy(row => -row.Node.LocalPosition.Y).Select(row => row.Model.playerId);

        scores.SetData(rows);
        Assert.Equal([1, 3, 0, 2], FromTheTop());

        Run();
        Tree.Input.Press(Key.Tab);
        Run();
        rows[1] = rows[1] with { state = eMatchScoreState.DEAD };
        scores.SetData(rows);
        Run(.5f);
        Assert.Equal([3, 0, 2, 1], FromTheTop());
        Assert.All(scores.Pool.Widgets, row => Assert.Equal(1, row.RelicsGroup.Alpha, .01f));
    }

    [Fact]
    public void A_new_phases_place_for_a_relic_comes_when_its_shop_opens()
    {
        var relics = Hud.Header.RelicsWidget;
        relics.SetData(new RelicsUIModel(1, [2, 3, 5], [new RelicSlotUIModel("RELIC_001", "relic_001", 1)]));
        Assert.Equal((2, 2), (Places("Well"), Places("LockedPhase")));

        relics.TryAnimatePhaseTab();
        Assert.Equal((3, 1), (Places("Well"), Places("LockedPhase")));

        int Places(string name) => relics.Node.GetAllInChildren<Image>()
            .Count(image => image.Node is { ActiveInTree: true } place && place.Name == name);
    }

    [Fact]
    public void A_rivals_relics_come_with_the_free_places_of_all_phases()
    {
        var relics = new RelicsUIModel(0, [2, 3, 5], [new RelicSlotUIModel("RELIC_001", "relic_001", 1)]);
        Hud.Header.ScoresWidget.SetData(
            [new MatchScoreUIModel(0, false, 1, "HERO_DIZ", "Name", false, 0, default, eMatchScoreState.ALIVE, relics)]);

        Assert.Equal(5, Hud.Header.ScoresWidget.Pool.Widgets[0].Relics.Node.Children.Count(place => place.Active));
    }

    [Fact]
    public void After_a_sticker_the_next_has_to_wait_and_under_a_menu_there_are_none()
    {
        Tap(Key.D4);
        Tap(Key.D1);
        Run(StickerSelectorWidget.CooldownTime + .1f);
        Tap(Key.D2);
        Hud.StartScreenMenu.Show();
        Run(StickerSelectorWidget.CooldownTime + .1f);
        Tap(Key.D3);

        Assert.Equal(["STICKER_KISS", "STICKER_SAD"], Orders);
    }

    [Fact]
    public void Every_blow_has_its_own_number_and_the_harder_it_was_the_more_golden_that_is()
    {
        AddCamera();
        foreach (var damage in new[] { 0, 60, 120, 5000 }) Strike(damage);

        Assert.Equal(["60", "120", "5,000"], TextsOf(Hud.DamageWidgetsPool));
        Assert.Equal(
            [Colour.Lerp(Theme.Cream, Theme.Coins, .5f), Theme.Coins, Theme.Coins],
            Hud.DamageWidgetsPool.Live.Select(number => number.Label.Colour));
    }

    [Fact]
    public void An_open_panel_of_stickers_moves_the_news_down()
    {
        Run(.5f);
        Hud.NotificationsWidget.Show("Sticky feet!", seconds: 9);
        Hud.Header.StickerSelector.ToggleButton.Invoke();
        Run(.5f);
        var panel = Hud.Header.StickerSelector.StickersGroup.Node.Rect.InWindow;
        Assert.True(panel.Intersect(Hud.NotificationsWidget.Node.Rect.InWindow).IsEmpty);
    }

    [Fact]
    public void A_menu_over_the_fight_takes_away_what_state_the_hero_was_in_but_no_news()
    {
        Hud.NotificationsWidget.ShowWithIcon("icon_cold", "Chilled!", seconds: 9);
        Hud.StartScreenMenu.Show();
        Run(.5f);
        Assert.False(Hud.NotificationsWidget.Node.Active);

        Hud.NotificationsWidget.Show("Oskari defeated Bram", seconds: 9);
        Run(.5f);
        Assert.True(Hud.NotificationsWidget.Node.Active);
    }

    [Fact]
    public void Healing_that_comes_in_drops_adds_up_in_one_number()
    {
        AddCamera();
        var hero = Tree.Add(new Node("Hero"));
        Hud.ShowHealing(3, hero, Vector2.Zero);
        Run(.1f);
        Hud.ShowHealing(2, hero, Vector2.Zero);
        Assert.Equal(["+5"], TextsOf(Hud.HealingWidgetsPool));

        for (var drop = 0; drop < 4; drop++)
        {
            Run(.5f);
            Hud.ShowHealing(4, hero, Vector2.Zero);
        }
        Assert.Equal(["+4"], TextsOf(Hud.HealingWidgetsPool));
    }

    [Fact]
    public void A_number_steps_aside_for_another_and_both_go_back_to_their_pool()
    {
        AddCamera();
        Strike(12.6f);
        Strike(1200);

        Assert.Equal(["13", GameplayNumberUtils.ToReadableDamage(1200)], TextsOf(Hud.DamageWidgetsPool));
        Assert.Equal([false, true], Hud.DamageWidgetsPool.Live.Select(number => number.Follow.Offset.Length() > 47.9f));
        Run(1);
        Assert.Empty(Hud.DamageWidgetsPool.Live);
    }

    [Theory]
    [InlineData(-20, 0)]
    [InlineData(30, 30)]
    [InlineData(0, -50)]
    public void A_number_never_stands_on_a_heros_plate(float right, float up)
    {
        AddCamera();
        var bar = Hud.CharacterHudsPool.Spawn();
        bar.SetFollowData(Tree.Add(new Node("Hero")), new Vector2(0, 100));
        Strike(160, new Vector2(right, 100 + up));
        Run(.3f);

        var apart = Hud.DamageWidgetsPool.Live[0].Node.Rect.InWindow.Centre - bar.Node.Rect.InWindow.Centre;
        Assert.InRange(MathF.Abs(apart.X) / bar.Node.Rect.InWindow.Size.X, .8f, 1.5f);
    }

    [Fact]
    public void A_number_glides_off_the_plate_of_a_hero_who_comes_under_it()
    {
        AddCamera();
        Strike(160, new Vector2(20, 100));
        Run(.1f);
        Hud.CharacterHudsPool.Spawn().SetFollowData(Tree.Add(new Node("Hero")), new Vector2(0, 100));

        List<float> places = [];
        for (var picture = 0; picture < 20; picture++)
        {
            places.Add(Hud.DamageWidgetsPool.Live[0].Node.Rect.InWindow.Centre.X);
            Run();
        }

        var longestStep = places.Zip(places.Skip(1), (before, now) => MathF.Abs(now - before)).Max();
        Assert.InRange(longestStep / MathF.Abs(places[^1] - places[0]), .01f, .4f);
    }

    [Fact]
    public void The_clock_fades_over_a_hero_and_the_stick_steps_back_for_keys()
    {
        AddCamera();
        var clock = Hud.Header.TimerWidget.Node.GetInParents<SeeThrough>()!;
        var stick = Hud.MobileButtonsManager.Joystick.Node.Require<SeeThrough>();
        var bar = Hud.CharacterHudsPool.Spawn();
        bar.SetFollowData(Tree.Add(new Node("Hero")), new Vector2(0, 540));
        Run(.5f);
        Assert.True(clock.Alpha < .5f && stick.Alpha == 1);

        Hud.CharacterHudsPool.Despawn(bar);
        Tree.Input.Press(Key.W);
        Run(.5f);
        Assert.Equal((1, 0), (clock.Alpha, stick.Alpha));
    }

    [Theory]
    [InlineData(eDefinitiveButtonStates.IN_COOLDOWN)]
    [InlineData(eDefinitiveButtonStates.READY)]
    public void The_ultimates_button_fades_over_a_hero_only_while_it_is_not_ready(eDefinitiveButtonStates state)
    {
        AddCamera();
        Hud.MobileButtonsManager.SetDefinitiveTechniqueData(new DefinitiveWidgetUIModel("", 0, 1, state));
        Hud.CharacterHudsPool.Spawn().SetFollowData(Tree.Add(new Node("Hero")), new Vector2(940, -395));
        Run(.5f);

        var alpha = Hud.MobileButtonsManager.Definitive.Node.Require<SeeThrough>().Alpha;
        Assert.Equal(state == eDefinitiveButtonStates.READY, alpha == 1);
    }

    void Strike(float damage, Vector2 offset = default) => Hud.ShowDamage(damage, Vector3.Zero, offset);

    void AddCamera() => Tree.Add(new Node("Camera")).Add(new Camera()).Aim(Vector3.Zero, pitch: 50, distance: 20);
}
