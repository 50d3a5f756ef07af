using System.Numerics;
using System.Runtime.InteropServices;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>
/// Keeps the heroes' plates, each a bar with a name over it, on their heads. In a huddle the names go and the bars thin out, so that
/// the heroes stay to be seen, all but the player's own; bars only step aside for each other, and damage numbers for them.
/// All measures are units from the window's centre.
/// </summary>
sealed class HeroPlates(GameplayUISystem hud) : Component
{
    const int Passes = 6;
    const float HalfLife = .04f, FadeSeconds = .12f, Margin = 8, HeroHalfWidth = 52, BarOverHero = .6f;

    /// <summary>
    /// How far beside the clock a plate begins to step down, and how far below the standings it begins to step aside, so that it passes
    /// them without a leap. The latter is also room for the button under the standings.
    /// </summary>
    const float SlopeWidth = 100, SlopeHeight = 160;

    /// <summary>How far a long name stands out on either side of the bar.</summary>
    const float Overhang = (OverheadLayout.NameWidth - OverheadLayout.BarWidth) / 2;

    /// <summary>Around the middle of the bar.</summary>
    static readonly Box Bar = Box.Around(Vector2.Zero, new Vector2(OverheadLayout.BarWidth + 8, Theme.HeroBar.Height + 6));
    static readonly Box Name = new(Bar.Min.X, Bar.Max.Y, Bar.Max.X, 48);

    readonly List<Plate> _plates = [];

    /// <summary>Where the middle of a bar may be, and where it may not, since its plate would cover the clock or the standings.</summary>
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

    /// <summary>A place near by for a plate that is in the window, under the clock and to the right of the standings.</summary>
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

    /// <summary>Where no plate may stand, so that it doesn't cover this part of the header.</summary>
    Box Taken(Node part)
    {
        var scale = Scaler.ScaleFor(Tree.ScreenSize);
        var inWindow = part.Rect.InWindow;
        var box = new Box((inWindow.Min - Tree.ScreenSize / 2) / scale, (inWindow.Max - Tree.ScreenSize / 2) / scale);
        return new Box(box.Min - Name.Max, box.Max - Bar.Min);
    }

    /// <summary>In every picture, since a hero may walk under a number. Sideways, as the number rises.</summary>
    void MoveOffPlates(DamageWidget number)
    {
        foreach (var plate in _plates)
        {
            var taken = new Box(Bar.Min, Name.Max).Moved(plate.Goal);
            var toTheLeft = number.Way.Centre.X < taken.Centre.X;
            if (!plate.InSight || !number.TryMoveOff(taken, toTheLeft)) continue;

            // The place beside the plate may be taken by one that was moved there before.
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
            _plates.Add(new Plate(follow, home, hero, !hero.Intersect(window).IsEmpty || window.Contains(home), bars[i].IsOwn) { Goal = home });
        }
    }

    /// <summary>Only up and down, so that each stays over its own hero.</summary>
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

        // One that can't be seen goes straight to its place.
        if (plate.InSight)
            bar.Shift = Vector2.Lerp(plate.Goal - plate.Home, bar.Shift, group.Alpha == 0 ? 0 : MathF.Pow(.5f, Clock.Delta / HalfLife));

        // A hero that runs would otherwise drag it along, past the edge or into the clock.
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
