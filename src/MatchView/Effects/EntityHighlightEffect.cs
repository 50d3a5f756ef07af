using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// Tints everything solid at and below its node: a flash when it is hit, a held colour while it is frozen.
public sealed class EntityHighlightEffect : Component
{
    readonly List<ModelRenderer> _renderers = [];
    eEntityHightlightState _held;
    EntityHighlightSetup? _flash;
    float _flashed;

    public EntityHighlightSettings Settings { get; init; } = EntityHighlightSettings.Usual;

    EntityHighlightSetup Rest => Settings.TryGet(eEntityHightlightState.None);

    public void LoadRenderers()
    {
        _renderers.Clear();
        Node.GetAllInChildren(_renderers);
    }

    /// There and back, from the start if one is under way. A held state is not flashed over.
    public void HighlightPingPong(eEntityHightlightState state)
    {
        if (_held != eEntityHightlightState.None) return;
        Show(Rest.StartColor, Rest.TintAmount);
        (_flash, _flashed) = (Settings.TryGet(state), 0);
    }

    public void HightlightActivate(eEntityHightlightState state)
    {
        (_held, _flash) = (state, null);
        Show(Settings.TryGet(state).EndColor, Rest.TintAmount);
    }

    public void HighlightDeactivate()
    {
        (_held, _flash) = (eEntityHightlightState.None, null);
        Show(Rest.StartColor, Rest.TintAmount);
    }

    protected override void OnLateUpdate()
    {
        if (_flash is null) return;
        _flashed += Clock.Delta;
        if (_flashed >= _flash.Duration)
        {
            HighlightDeactivate();
            return;
        }
        float share = _flash.Ease.At(1 - MathF.Abs(_flashed / _flash.Duration * 2 - 1));
        Show(Colour.Lerp(Rest.StartColor, _flash.EndColor, share), float.Lerp(Rest.TintAmount, _flash.TintAmount, share));
    }

    void Show(Colour colour, float amount)
    {
        foreach (var renderer in _renderers) (renderer.Material.TintColor, renderer.Material.TintAmount) = (colour, amount);
    }
}
