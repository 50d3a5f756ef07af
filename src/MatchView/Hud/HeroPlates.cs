using System.Numerics;
using System.Runtime.InteropServices;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>
/// Places the heroes' plates over their heads. A plate is a health bar with a name above it.
/// In a crowd, names are hidden and bars become translucent, so that the heroes stay visible. The player's own bar stays opaque.
/// Bars only move aside for each other, and damage numbers for bars. A rival's plate is hidden where the standings would push it off the
/// rival. All positions are in layout units from the window's centre.
/// </summary>
sealed class HeroPlates(GameplayUISystem hud) : Component
{
    const int Passes = 6;
    const float HalfLife = .04f, FadeSeconds = .12f, Margin = 8, HeroHalfWidth = 52, BarOverHero = .6f;

    /// <summary>
    /// Distance beside the clock at which a plate begins to move down, and below the standings at which it begins to move aside.
    /// So it passes them without a jump. `SlopeHeight` also leaves room for the button under the standings.
    /// </summary>
    const float SlopeWidth = 100, SlopeHeight = 160;

    /// <summary>Width by which a long name extends beyond the bar, on each side.</summary>
    const float Overhang = (OverheadLayout.NameWidth - OverheadLayout.BarWidth) / 2;

    /// <summary>The space that a bar takes up, relative to its centre.</summary>
    static readonly Box Bar = Box.Around(Vector2.Zero, new Vector2(OverheadLayout.BarWidth + 8, Theme.HeroBar.Height + 6));
    static readonly Box Name = new(Bar.Min.X, Bar.Max.Y, Bar.Max.X, 48);

    readonly List<Plate> _plates = [];

    /// <summary>A bar's centre must be in `_room`, but outside `_clock` and `_standings`, which its plate would cover otherwise.</summary>
    Box _room, _clock;
    Box? _standings;

    protected override void OnLateUpdate()
    {
        var window = Box.Around(Vector2.Zero, Tree.ScreenSize / Scaler.ScaleFor(Tree.ScreenSize));
        _room = new Box(window.Min - Bar.Min, window.Max - Name.Max).Grown(new Vector2(-Margin));
        _clock = Taken(hud.Header.TimerWidget.Node).Grown(new Vector2(Margin));
        var scores = hud.Header.ScoresWidget;
        _standings = scores.IsInSight ? Taken(scores.Node).Grown(new Vector2(Margin + Overhang, Margin)) : null;
        Gather(window);

        var plates = CollectionsMarshal.AsSpan(_plates);
        for (var pass = 0; pass < Passes; pass++)
        {
            for (var i = 0; i < plates.Length; i++)
            {
                for (var j = i + 1; j < plates.Length; j++)
                    if (plates[i].InSight && plates[j].InSight) Separate(ref plates[i], ref plates[j]);
                plates[i].Goal = Within(plates[i].Goal);
            }
        }
        foreach (var plate in plates) Approach(plate);

        var numbers = hud.DamageWidgetsPool.Live;
        for (var i = 0; i < numbers.Count; i++) MoveOffPlates(numbers[i]);
    }

    /// <summary>Returns the place, or one close to it that is in the window, under the clock and to the right of the standings.</summary>
    Vector2 Within(Vector2 place)
    {
        place = Vector2.Clamp(place, _room.Min, _room.Max);
        if (_standings is { } standings)
        {
            var below = standings.Min.Y - place.Y;
            var wall = float.Lerp(standings.Max.X, _room.Min.X, Math.Clamp(below / SlopeHeight, 0, 1));
            place.X = MathF.Max(place.X, wall);
        }

        var beside = MathF.Max(_clock.Min.X - place.X, place.X - _clock.Max.X);
        var ceiling = float.Lerp(_clock.Min.Y, _room.Max.Y, Math.Clamp(beside / SlopeWidth, 0, 1));
        return place with { Y = MathF.Min(place.Y, ceiling) };
    }

    /// <summary>Returns the area in which a bar's centre must not be, since its plate would cover this part of the header.</summary>
    Box Taken(Node part)
    {
        var scale = Scaler.ScaleFor(Tree.ScreenSize);
        var inWindow = part.Rect.InWindow;
        var box = new Box((inWindow.Min - Tree.ScreenSize / 2) / scale, (inWindow.Max - Tree.ScreenSize / 2) / scale);
        return new Box(box.Min - Name.Max, box.Max - Bar.Min);
    }

    /// <summary>
    /// Moves a damage number off the plates. It moves sideways, because the number itself rises.
    /// Called in every picture, since a hero may walk under a number.
    /// </summary>
    void MoveOffPlates(DamageWidget number)
    {
        foreach (var plate in _plates)
        {
            var taken = new Box(Bar.Min, Name.Max).Moved(plate.Goal);
            var toTheLeft = number.Way.Centre.X < taken.Centre.X;
            if (!plate.InSight || !number.TryMoveOff(taken, toTheLeft)) continue;

            // The place beside the plate may be taken by another number that was moved there before.
            var numbers = hud.DamageWidgetsPool.Live;
            for (var i = 0; i < numbers.Count; i++)
                if (numbers[i] != number) number.TryMoveOff(numbers[i].Way, toTheLeft);
        }
    }

    void Gather(Box window)
    {
        _plates.Clear();
        var bars = hud.CharacterHudsPool.Live;
        for (var i = 0; i < bars.Count; i++)
        {
            var follow = bars[i].Follow;
            if (follow.Home is not { } home) continue;
            var hero = new Box(home - follow.Offset, home).Grown(new Vector2(HeroHalfWidth, 0));
            var isInSight = !hero.Intersect(window).IsEmpty || window.Contains(home);
            var isAstray = !bars[i].IsOwn && MathF.Abs(Within(home).X - home.X) > HeroHalfWidth + Bar.Size.X / 2;
            _plates.Add(new Plate(follow, home, hero, isInSight && !isAstray, bars[i].IsOwn) { Goal = home });
        }
    }

    /// <summary>Moves two overlapping bars apart, but only up and down, so that each stays over its own hero.</summary>
    static void Separate(ref Plate a, ref Plate b)
    {
        var apart = a.Goal - b.Goal;
        var depth = Bar.Size - Vector2.Abs(apart);
        if (depth.X <= 0 || depth.Y <= 0) return;

        var push = float.CopySign(depth.Y / 2, apart.Y);
        a.Goal.Y += push;
        b.Goal.Y -= push;
    }

    void Approach(in Plate plate)
    {
        var bar = plate.Bar;
        var group = bar.Node.Require<CanvasGroup>();

        // An invisible plate goes straight to its place.
        if (plate.InSight)
            bar.Shift = Vector2.Lerp(plate.Goal - plate.Home, bar.Shift, group.Alpha == 0 ? 0 : MathF.Pow(.5f, Clock.Delta / HalfLife));

        // Otherwise a running hero would drag its plate past the window's edge or into the clock.
        bar.Shift = Within(plate.Home + bar.Shift) - plate.Home;
        var alpha = !plate.InSight ? 0
            : !plate.IsOwn && CoversAnother(plate, Bar) ? BarOverHero
            : 1;
        Fade(group, alpha);

        var names = hud.NameWidgetsPool.Live;
        for (var i = 0; i < names.Count; i++)
        {
            if (names[i].Follow.Target != bar.Target) continue;
            names[i].Follow.Shift = bar.Shift;
            Fade(names[i].Node.Require<CanvasGroup>(), plate.InSight && !CoversAnother(plate, Name) ? 1 : 0);
        }
    }

    bool CoversAnother(in Plate plate, Box part)
    {
        var box = part.Moved(plate.Goal);
        foreach (var other in _plates)
        {
            if (other.Bar == plate.Bar || !other.InSight) continue;
            if (!box.Intersect(other.Hero).IsEmpty || !box.Grown(-Vector2.One).Intersect(Bar.Moved(other.Goal)).IsEmpty) return true;
            if (part == Name && other.Goal.Y < plate.Goal.Y && !box.Intersect(Name.Moved(other.Goal)).IsEmpty) return true;
        }
        return false;
    }

    void Fade(CanvasGroup group, float alpha) =>
        group.Alpha += Math.Clamp(alpha - group.Alpha, -Clock.Delta / FadeSeconds, Clock.Delta / FadeSeconds);

    record struct Plate(WorldLabel Bar, Vector2 Home, Box Hero, bool InSight, bool IsOwn)
    {
        public Vector2 Goal;
    }
}
