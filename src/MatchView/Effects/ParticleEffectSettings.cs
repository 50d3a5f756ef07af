using Gorvash.Engine;

namespace Gorvash.MatchView;

/// <summary>An effect: its id, its template with a `ParticleEffectView` at the root, and how many are built before the match.</summary>
public sealed record ParticleSetup(string Type, Func<Node>? Prefab, int InitialSize = 0);

/// <summary>The setups of all effects. `DefaultSetup` is used for any id that isn't listed.</summary>
public sealed record ParticleEffectSettings(IReadOnlyList<ParticleSetup> ParticleSetups, ParticleSetup? DefaultSetup);

sealed record ParticleEffectSoulSettings
{
    /// <summary>Smallest number of souls that is shown as a green light. Fewer are blue.</summary>
    public int SoulsGreen { get; init; } = 5;
    public int SoulsPurple { get; init; } = 20;
    public int SoulsGold { get; init; } = 50;

    /// <summary>Seconds that a soul stays before it flies.</summary>
    public float HoldingTime { get; init; } = 0.45f;

    /// <summary>Units a second.</summary>
    public int SpeedToTarget { get; init; } = 13;

    public float StartingOffsetY { get; init; } = 1;

    public string GetSoulType(int amount) =>
        amount < SoulsGreen ? ParticleUtils.ENEMY_SOUL_BLUE
        : amount < SoulsPurple ? ParticleUtils.ENEMY_SOUL_GREEN
        : amount < SoulsGold ? ParticleUtils.ENEMY_SOUL_PURPLE
        : ParticleUtils.ENEMY_SOUL_GOLD;
}
