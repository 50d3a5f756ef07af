using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.MatchView;

/// <summary>Makes every `SeeThrough` translucent while a hero or foe is behind it, and more so for a hero.</summary>
sealed class ClearView(GameplayUISystem hud) : Component
{
    const float OverHero = .3f, OverFoe = .62f;

    readonly List<(Vector2 Pixel, float Alpha)> _fighters = [];

    protected override void OnLateUpdate()
    {
        _fighters.Clear();
        if (!hud.IsAnyMenuShown || hud.StartScreenMenu.IsShown)
        {
            var (heroes, foes) = (hud.CharacterHudsPool.Live, hud.EnemyHealthBarWidgetsPool.Live);
            for (var i = 0; i < heroes.Count; i++) Note(heroes[i].Follow, OverHero, [.1f, .45f, .8f]);
            for (var i = 0; i < foes.Count; i++) Note(foes[i].Follow, OverFoe, [.4f]);
        }

        var covers = Tree.Running<SeeThrough>();
        for (var i = 0; i < covers.Count; i++)
        {
            var (box, alpha) = (covers[i].InWindow, 1f);
            foreach (var fighter in _fighters)
                if (box.Contains(fighter.Pixel)) alpha = MathF.Min(alpha, fighter.Alpha);
            covers[i].Approach(alpha);
        }
    }

    /// <summary>Notes the pixels that a fighter covers. `heights` are shares of the distance from the fighter's feet to its bar.</summary>
    void Note(WorldLabel bar, float alpha, ReadOnlySpan<float> heights)
    {
        if (bar.Home is not { } home) return;
        foreach (var height in heights)
            _fighters.Add(((home - bar.Offset * (1 - height)) * Scaler.ScaleFor(Tree.ScreenSize) + Tree.ScreenSize / 2, alpha));
    }
}
