using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// <summary>Tints everything solid at and below its node: a flash when it is hit, a held colour while it is frozen.</summary>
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

    /// <summary>Flashes once in the state's colour. Restarts a flash that is still running. Does nothing while a colour is held.</summary>
    public void HighlightPingPong(eEntityHightlightState state)
    {
        if (_held != eEntityHightlightState.None) return;
        Show(Rest.StartColor, Rest.TintAmount);
        _flash = Settings.TryGet(state);
        _flashed = 0;
    }

    public void HightlightActivate(eEntityHightlightState state)
    {
        _held = state;
        _flash = null;
        Show(Settings.TryGet(state).EndColor, Rest.TintAmount);
    }

    public void HighlightDeactivate()
    {
        _held = eEntityHightlightState.None;
        _flash = null;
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

public enum eEntityHightlightState { None, Damage, Frozen }

public sealed record EntityHighlightSetup(float Duration, Ease Ease, Colour StartColor, Colour EndColor, float TintAmount);

/// <summary>The tints of heroes and foes by state. The default one is for `None`, when they are at rest, and for unlisted states.</summary>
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
