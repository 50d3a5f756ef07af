using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>The labels that hang over heroes and foes.</summary>
static class OverheadLayout
{
    public const float BarWidth = 124, NameWidth = BarWidth + 32;

    static readonly TextStyle Words = Theme.Small with { Weight = 800 };

    public static Node Name()
    {
        var name = new NameWidget();
        return new Node("Name", Place.Centre(NameWidth, 32)) {
            name,
            new CanvasGroup(),
            new CharacterUIFollow().As(out name.Follow),
            Labels.PlayerName(Words, Place.Fill.Moved(0, -10)).As(out name.NameText),
        };
    }

    public static Node HeroHud()
    {
        var (hud, health) = (new CharacterHudWidget(), new NumberedFillBarWidget());
        return new Node("HeroHud", Place.Centre(BarWidth, Theme.HeroBar.Height)) {
            hud,
            new CanvasGroup(),
            new CharacterUIFollow().As(out hud.Follow),
            Shields().As(out hud.CounterBarWidget),
            Bars.Trough("Health", Theme.HeroBar, Place.Fill).With(health.As(out hud.HealthBar)).Holding(
                Bars.Filling("Back", Theme.HeroBar, Theme.Cream).As(out health.Back),
                Bars.Filling("Front", Theme.HeroBar, Theme.Gain).As(out health.Front),
                Labels.Blank("Value", Words, Place.Fill).As(out health.ValueLabel)),
            Badges.LostTouch(Place.Left(40, 40).Pivoted(1, .5f).Moved(-4, 0)).As(out hud.SilentMark).Inactive(),
        };
    }

    public static Node EnemyBar()
    {
        var bar = new EnemyHealthBar();
        return Bars.Trough("EnemyBar", Theme.FoeBar, Place.Centre(60, Theme.FoeBar.Height))
            .With(bar, new CanvasGroup().As(out bar.Group), new CharacterUIFollow().As(out bar.Follow))
            .Holding(Bars.Filling("Filling", Theme.FoeBar, Theme.Coral).As(out bar.Filling));
    }

    static Node Shields()
    {
        var counter = new CounterBarWidget();
        var underHealth = Place.BottomCentre(BarWidth - 24, Theme.FoeBar.Height).Moved(0, -15);
        return Bars.Trough("Shields", Theme.FoeBar, underHealth).With(counter).Holding(
            Bars.Filling("Charges", Theme.FoeBar, Theme.Sky).As(out counter.Charges),
            new Node("Sections") { new HorizontalLayout(), (counter.SeparatorsPool = new(Section, initialSize: 0)) },
            new Node("Recharge", Place.Bottom(4).Moved(0, -7)) {
                Bars.Filling("Cooldown", Theme.HairBar, Theme.Souls).As(out counter.Cooldown),
            });
    }

    static Node Section()
    {
        var section = new CounterSeparatorWidget();
        return new Node("Section", Place.Item(0, Theme.FoeBar.Height).Flexible()) {
            section,
            new Node("Line", Place.Right(4, Theme.FoeBar.Height).Moved(2, 0)) { new Image(Theme.Ink) }.As(out section.Line),
        };
    }
}
