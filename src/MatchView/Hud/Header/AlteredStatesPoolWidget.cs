using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>Shows an icon for each altered state of the player's hero. Hidden while there are none.</summary>
public sealed class AlteredStatesPoolWidget : BaseWidget
{
    [Inject] readonly AlteredStatesUISettings _uiSettings = null!;

    [Assigned] internal WidgetInstancePool<AlteredStateWidget> Pool = null!;

    readonly Dictionary<eAlteredStateType, AlteredStateWidget> _widgets = [];

    /// <summary>Shows a state's icon. A state that is applied again keeps its icon. A state without visual settings has none.</summary>
    public void Show(eAlteredStateType type, Func<eAlteredStateType, float> secondsLeftOf)
    {
        if (!_uiSettings.HasVisualSettings(type)) return;
        if (!_widgets.TryGetValue(type, out var widget)) _widgets[type] = widget = Pool.Spawn();
        widget.SetData(_uiSettings.GetAlteredStatesSettings(type)!, secondsLeftOf);
        Node.Active = true;
    }

    public void Hide(eAlteredStateType type)
    {
        if (_widgets.Remove(type, out var widget)) Pool.Despawn(widget);
        Node.Active = _widgets.Count > 0;
    }

    protected override void DisposeInternal()
    {
        foreach (var type in _widgets.Keys.ToArray()) Hide(type);
    }
}

/// <summary>A state's icon, in a ring that shows the time left. Uses no tweens, since some states are renewed at every hit.</summary>
sealed class AlteredStateWidget : BaseWidget
{
    const float PopSeconds = .3f;

    [Inject] readonly AlteredStatesUISettings _uiSettings = null!;

    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal Image Ring = null!;
    [Assigned] internal Label TimeLabel = null!;

    Func<eAlteredStateType, float> _secondsLeftOf = null!;
    eAlteredStateType _type;
    float _duration;

    public void SetData(AlteredStateSettings look, Func<eAlteredStateType, float> secondsLeftOf)
    {
        Icon.Load(look.simpleSprite);
        Ring.Colour = look.colour;
        _type = look.type;
        _secondsLeftOf = secondsLeftOf;
        _duration = 0;
        TickInternal(0);
    }

    protected override void TickInternal(float deltaTime)
    {
        var left = MathF.Max(0, _secondsLeftOf(_type));
        _duration = MathF.Max(_duration, left);
        Ring.FillAmount = BarFilling.Share(left, _duration);
        TimeLabel.Text = left < 1 ? "" : _uiSettings.GetTimeText((int)left);
        Node.LocalScale = new Vector3(Ease.OutBack.At(TimeElapsed / PopSeconds));
    }
}

/// <summary>`simpleSprite` is the name of the state's picture; `colour` is that of its ring in the header.</summary>
sealed record AlteredStateSettings(eAlteredStateType type, string simpleSprite, Colour colour);

/// <summary>The altered states that the player is told about, and how they look.</summary>
sealed class AlteredStatesUISettings(Texts texts)
{
    static readonly Dictionary<eAlteredStateType, AlteredStateSettings> Settings = new(
        from look in AlteredStateLooks.All
        where look.Badge is not null
        let badge = look.Badge!.Value
        select KeyValuePair.Create(look.State, new AlteredStateSettings(look.State, badge.Picture, badge.Ring)));

    readonly Dictionary<eAlteredStateType, string> _names = [];
    readonly Dictionary<int, string> _times = [];

    public bool HasVisualSettings(eAlteredStateType type) => Settings.ContainsKey(type);

    public AlteredStateSettings? GetAlteredStatesSettings(eAlteredStateType type)
    {
        if (!Settings.TryGetValue(type, out var settings)) Log.Error($"Altered State UI Settings not found: {type}!!");
        return settings;
    }

    public string GetAlteredStateName(eAlteredStateType type) => _names.TryGetValue(type, out var name)
        ? name
        : _names[type] = texts.Get($"UI_ALTERED_STATE_{type.ToString().ToUpperInvariant()}");

    public string GetTimeText(int seconds) =>
        _times.TryGetValue(seconds, out var text) ? text : _times[seconds] = seconds.ToShortReadableTime(texts, maxTimeUnits: 2);
}
