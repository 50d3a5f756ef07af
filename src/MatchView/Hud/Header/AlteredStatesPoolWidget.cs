using Gorvash.Engine;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// One icon for each altered state that the player's hero is in. Its plate shows only while there is any.
public sealed class AlteredStatesPoolWidget : BaseWidget
{
    [Inject] readonly AlteredStatesUISettings _uiSettings = null!;

    [Assigned] internal WidgetInstancePool<AlteredStateWidget> Pool = null!;

    readonly Dictionary<eAlteredStateType, AlteredStateWidget> _widgets = [];

    /// A state that is applied again keeps its icon; one that has no look gets none.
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
