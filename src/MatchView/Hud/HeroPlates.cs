using System.Numerics;
using System.Runtime.InteropServices;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.MatchView;

/// Keeps the heroes' plates, each a bar with a name over it, readable: they give way to one another and to the header,
/// stay within the window while their hero is in sight, and fade when it is not. All measures are units from the window's centre.
sealed class HeroPlates(GameplayUISystem hud) : Component
{
    const int Passes = 8;
    const float HalfLife = .04f, FadeSeconds = .12f, Margin = 8;

    /// A hero this far beyond the side of the window still shows an arm.
    const float HeroHalfWidth = 40;

    /// Around the middle of the bar.
    static readonly Box Extent = new(-OverheadLayout.PlateWidth / 2, -24, OverheadLayout.PlateWidth / 2, 54);

    readonly List<Plate> _plates = [];

    protected override void OnLateUpdate()
    {
        var scale = Scaler.ScaleFor(Tree.ScreenSize);
        var window = Box.Around(Vector2.Zero, Tree.ScreenSize / scale);
        Gather(window);

        var plates = CollectionsMarshal.AsSpan(_plates);
        for (var pass = 0; pass < Passes; pass++)
        {
            for (var i = 0; i < plates.Length; i++)
            {
                if (!plates[i].InSight) continue;
                for (var j = i + 1; j < plates.Length; j++)
                    if (plates[j].InSight) Separate(ref plates[i], ref plates[j]);

                AvoidHeader(ref plates[i].Goal, scale);
                plates[i].Goal = Vector2.Clamp(
                    plates[i].Goal, window.Min - Extent.Min + new Vector2(Margin), window.Max - Extent.Max - new Vector2(Margin));
            }
        }

        foreach (var plate in plates) Approach(plate, scale);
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
            _plates.Add(new Plate(follow, home, !hero.Intersect(window).IsEmpty || window.Contains(home)) { Goal = home });
        }
    }

    /// Each goes half of the shortest way.
    static void Separate(ref Plate a, ref Plate b)
    {
        var apart = a.Goal - b.Goal;
        var depth = Extent.Size - Vector2.Abs(apart);
        if (depth.X <= 0 || depth.Y <= 0) return;

        var push = depth.X < depth.Y ? new Vector2(float.CopySign(depth.X, apart.X), 0) : new(0, float.CopySign(depth.Y, apart.Y));
        a.Goal += push / 2;
        b.Goal -= push / 2;
    }

    void AvoidHeader(ref Vector2 place, float scale)
    {
        Avoid(ref place, hud.Header.TimerWidget, scale);
        Avoid(ref place, hud.Header.SoulsCounter, scale);
        Avoid(ref place, hud.Header.PingWidget, scale);
        Avoid(ref place, hud.NotificationsWidget, scale);
    }

    /// Sideways or down, whichever is nearer.
    void Avoid(ref Vector2 place, Component widget, float scale)
    {
        if (!widget.IsRunning) return;
        var pixels = widget.Node.Rect.InWindow.Moved(-Tree.ScreenSize / 2);
        var (obstacle, own) = (new Box(pixels.Min / scale, pixels.Max / scale), Extent.Moved(place));
        if (own.Intersect(obstacle).IsEmpty) return;

        var aside = own.Centre.X < obstacle.Centre.X ? obstacle.Min.X - own.Max.X : obstacle.Max.X - own.Min.X;
        var down = own.Max.Y - obstacle.Min.Y;
        place += MathF.Abs(aside) < down ? new Vector2(aside, 0) : new(0, -down);
    }

    void Approach(in Plate plate, float scale)
    {
        var bar = plate.Bar;
        var group = bar.Node.Require<CanvasGroup>();

        // One that can't be seen goes straight to its place, and one that fades out stays where it was.
        if (plate.InSight)
        {
            // On its way to the goal it slides round the header, not under it.
            var place = Vector2.Lerp(plate.Goal, plate.Home + bar.Shift, group.Alpha == 0 ? 0 : MathF.Pow(.5f, Clock.Delta / HalfLife));
            AvoidHeader(ref place, scale);
            bar.Shift = place - plate.Home;
        }
        group.Alpha = Math.Clamp(group.Alpha + (plate.InSight ? 1 : -1) * Clock.Delta / FadeSeconds, 0, 1);

        var names = hud.NameWidgetsPool.Live;
        for (var i = 0; i < names.Count; i++)
            if (names[i].Follow.Target == bar.Target)
                (names[i].Follow.Shift, names[i].Node.Require<CanvasGroup>().Alpha) = (bar.Shift, group.Alpha);
    }

    record struct Plate(WorldLabel Bar, Vector2 Home, bool InSight)
    {
        public Vector2 Goal;
    }
}
