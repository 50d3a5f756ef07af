using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.World;

namespace Gorvash.Client.MatchView;

/// Tints everything solid at and below its node: a flash when it is hit, a held colour while it is frozen.
public sealed class EntityHighlightEffect : Component
{
    readonly List<ModelRenderer> renderers = [];
    eEntityHightlightState held;
    EntityHighlightSetup? flash;
    float flashed;

    public EntityHighlightSettings Settings { get; init; } = EntityHighlightSettings.Usual;

    EntityHighlightSetup Rest => Settings.TryGet(eEntityHightlightState.None);

    public void LoadRenderers()
    {
        renderers.Clear();
        Node.GetAllInChildren(renderers);
    }

    /// There and back, from the start if one is under way. A held state is not flashed over.
    public void HighlightPingPong(eEntityHightlightState state)
    {
        if (held != eEntityHightlightState.None) return;
        Show(Rest.StartColor, Rest.TintAmount);
        (flash, flashed) = (Settings.TryGet(state), 0);
    }

    public void HightlightActivate(eEntityHightlightState state)
    {
        (held, flash) = (state, null);
        Show(Settings.TryGet(state).EndColor, Rest.TintAmount);
    }

    public void HighlightDeactivate()
    {
        (held, flash) = (eEntityHightlightState.None, null);
        Show(Rest.StartColor, Rest.TintAmount);
    }

    protected override void OnLateUpdate()
    {
        if (flash is null) return;
        flashed += Clock.Delta;
        if (flashed >= flash.Duration)
        {
            HighlightDeactivate();
            return;
        }
        float share = flash.Ease.At(1 - MathF.Abs(flashed / flash.Duration * 2 - 1));
        Show(Colour.Lerp(Rest.StartColor, flash.EndColor, share), float.Lerp(Rest.TintAmount, flash.TintAmount, share));
    }

    void Show(Colour colour, float amount)
    {
        foreach (var renderer in renderers) (renderer.Material.TintColor, renderer.Material.TintAmount) = (colour, amount);
    }
}
