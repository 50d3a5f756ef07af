using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Engine.World;

namespace Gorvash.MatchView.Tests.Hud;

public class OverheadTests : TestHud
{
    [Theory]
    [InlineData(30, .3f, .6f)]
    [InlineData(80, .6f, .8f)]
    public void A_change_shows_at_once_and_the_other_layer_catches_up(float health, float front, float back)
    {
        var bar = HeroHud(60, 100).HealthBar;
        Run(1);
        bar.Refresh(health);
        Run(.2f);
        Assert.Equal((front, back), (bar.Front.Value, bar.Back.Value));

        Run(.5f);
        Assert.Equal(health / 100, bar.Front.Value, 4);
        Assert.Equal(health / 100, bar.Back.Value, 4);
    }

    [Fact]
    public void Nothing_of_nothing_is_an_empty_bar()
    {
        var (hero, foe) = (HeroHud(0, 0), Hud.EnemyHealthBarWidgetsPool.Spawn());
        foe.Refresh(default);
        Run(1);
        Assert.Equal([0, 0, 0, 0],
            [hero.HealthBar.Front.Value, hero.HealthBar.Back.Value, hero.CounterBarWidget.Charges.Value, foe.Filling.Value]);
    }

    [Fact]
    public void A_bar_that_is_reused_forgets_its_last_hero()
    {
        var first = HeroHud(10, 100, shields: 3);
        Run(1);
        Assert.NotEqual(FillBarSettings.Local.defaultColor, first.HealthBar.Front.Colour);
        Assert.Equal([true, true, false], first.CounterBarWidget.SeparatorsPool.Widgets.Select(section => section.Line.Active));
        Hud.CharacterHudsPool.Despawn(first);

        var second = HeroHud(500, 500);
        Run();
        Assert.Same(first, second);
        Assert.Equal((1, FillBarSettings.Local.defaultColor), (second.HealthBar.Front.Value, second.HealthBar.Front.Colour));
        Assert.False(second.CounterBarWidget.Node.Active);
    }

    [Fact]
    public void A_foes_bar_shows_once_it_is_hurt_follows_it_and_stays_when_it_is_gone()
    {
        var camera = Tree.Add(new Node("Camera")).Add(new Camera());
        camera.Aim(Vector3.Zero, pitch: 50, distance: 20);
        var (foe, bar) = (Tree.Add(new Node("Foe")), Hud.EnemyHealthBarWidgetsPool.Spawn());
        bar.SetData(new FillBarUIModel(false, 100, 100), foe, new Vector2(0, 30));
        Assert.Equal((0, new Vector2(960, 570)), (bar.Group.Alpha, Vector2.Round(bar.Node.Rect.InWindow.Centre)));

        bar.Refresh(new FillBarUIModel(false, 100, 99));
        foe.LocalPosition = new Vector3(3, 0, 2);
        Run();
        var over = bar.Node.Rect.InWindow.Centre;
        Assert.True(bar.Group.Alpha == 1 && over is { X: > 1100, Y: > 640 }, $"{over}");

        foe.Destroy();
        camera.Aim(Vector3.One, pitch: 50, distance: 20);
        Run();
        Assert.Equal(over, bar.Node.Rect.InWindow.Centre);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0, 7)]
    [InlineData(-10.5f, 0)]
    public void In_a_huddle_the_bars_stay_apart_in_the_window_and_off_the_header_and_no_name_covers_them(float x, float z)
    {
        var header = ClockAndStandings();
        Tree.Add(new Node("Camera")).Add(new Camera()).Aim(Vector3.Zero, pitch: 50, distance: 20);
        Vector3[] around = [new(0, 0, 0), new(.5f, 0, .2f), new(-.2f, 0, -.5f), new(0, 0, 40)];
        foreach (var step in around)
        {
            var hero = Tree.Add(new Node("Hero") { LocalPosition = new Vector3(x, 0, z) + step });
            HeroHud(100, 100).SetFollowData(hero, new Vector2(0, 180));
            Hud.NameWidgetsPool.Spawn().SetData(new NameUIModel("Juniper", false), hero, new Vector2(0, 220));
        }

        Run(.6f);

        var boxes = Tree.Running<CharacterUIFollow>().Where(label => label.Node.Require<CanvasGroup>().Alpha > 0)
            .Select(label => label.Node.GetInChildren<Label>()!.Node.Rect.InWindow).ToList();
        Assert.InRange(boxes.Count, 3, 4);
        Assert.All(boxes, box =>
        {
            Assert.True(new Box(Vector2.Zero, Tree.ScreenSize).Contains(box), $"{box} is outside");
            Assert.All(header, part => Assert.True(part.Intersect(box).IsEmpty, $"{box} is on {part}"));
            Assert.Single(boxes, other => !other.Intersect(box.Grown(new Vector2(-6))).IsEmpty);
        });
    }

    [Theory]
    [InlineData(-5, 6, 5, 0)]
    [InlineData(1, 2, 0, 5)]
    [InlineData(-4, 1, -3, 0)]
    [InlineData(-6, -4, 0, 4)]
    public void A_hero_that_runs_past_the_clock_or_the_standings_does_not_drag_its_plate_into_them(
        float x, float z, float speedX, float speedZ)
    {
        Tree.Add(new Node("Camera")).Add(new Camera { FieldOfView = 30 }).Aim(Vector3.Zero, pitch: 55, distance: 21);
        var hero = Tree.Add(new Node("Hero") { LocalPosition = new Vector3(x, 0, z) });
        HeroHud(100, 100).SetFollowData(hero, new Vector2(0, 180));
        Hud.NameWidgetsPool.Spawn().SetData(new NameUIModel("Juniper", false), hero, new Vector2(0, 220));
        var header = ClockAndStandings();
        Run(.6f);

        for (var picture = 0; picture < 120; picture++)
        {
            hero.LocalPosition += new Vector3(speedX, 0, speedZ) / 60;
            Run();
            Assert.All(Tree.Running<CharacterUIFollow>().Where(label => label.Node.Require<CanvasGroup>().Alpha > 0),
                label => Assert.All(header, part =>
                    Assert.True(label.Node.Rect.InWindow.Intersect(part).IsEmpty, $"{label.Node.Name} is on {part}")));
        }
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void Behind_the_standings_only_the_players_own_hero_keeps_its_plate(bool isOwn, float alpha)
    {
        ClockAndStandings();
        Tree.Add(new Node("Camera")).Add(new Camera()).Aim(Vector3.Zero, pitch: 50, distance: 20);
        var bar = HeroHud(100, 100, isOwn: isOwn);
        bar.SetFollowData(Tree.Add(new Node("Hero") { LocalPosition = new Vector3(-10.5f, 0, 0) }), new Vector2(0, 180));
        Run(.6f);
        Assert.Equal(alpha, bar.Node.Require<CanvasGroup>().Alpha);
    }

    /// <summary>Returns the areas of the clock, the standings, and the button under these, in the window.</summary>
    Box[] ClockAndStandings()
    {
        Hud.Header.ScoresWidget.SetData([.. Enumerable.Range(0, 4).Select(player => new MatchScoreUIModel(
            player, false, player + 1, "HERO_DIZ", "Juniper", false, 0, default, eMatchScoreState.ALIVE, null))]);
        Run();
        Node[] parts = [Hud.Header.TimerWidget.Node, Hud.Header.ScoresWidget.Node, Hud.Header.ScoresWidget.InspectRelicsButton.Node];
        return [.. parts.Select(part => part.Rect.InWindow)];
    }

    CharacterHudWidget HeroHud(float health, float max, int shields = 0, bool isOwn = true)
    {
        var hud = Hud.CharacterHudsPool.Spawn();
        hud.Initialize();
        hud.SetData(new(new FillBarUIModel(isOwn, max, health), new CounterBarUIModel(shields, shields, default), shields > 0));
        return hud;
    }
}
