using Gorvash.Engine;
using Gorvash.Engine.Motion;

namespace Gorvash.MatchView;

public enum eEntityHightlightState { None, Damage, Frozen }

public sealed record EntityHighlightSetup(float Duration, Ease Ease, Colour StartColor, Colour EndColor, float TintAmount);

/// How heroes and foes are tinted in each state. The setup of `None` is how they look at rest, and serves states without their own.
public sealed class EntityHighlightSettings(
    EntityHighlightSetup defaultSetup, Dictionary<eEntityHightlightState, EntityHighlightSetup> setups)
{
    static readonly Colour Untinted = Colour.White.WithAlpha(0);

    public static EntityHighlightSettings Usual { get; } = new(new(0, Ease.Linear, Untinted, Untinted, 1), new()
    {
        [eEntityHightlightState.Damage] = new(0.16f, Ease.OutQuad, Untinted, Colour.Rgb(0xFFF6EA), 0.22f),
        [eEntityHightlightState.Frozen] = new(0, Ease.Linear, Untinted, Colour.Rgb(0x8FDCFF, 0.62f), 1),
    });

    public EntityHighlightSetup TryGet(eEntityHightlightState state) => setups.GetValueOrDefault(state, defaultSetup);
}
