using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.MatchView;

/// <summary>Pictures a second, averaged over a few seconds, in the label on its node. Only the debug tools show it.</summary>
sealed class FPSCounter : Component
{
    const float RefreshSeconds = 1;
    const int AveragedReadings = 4;

    readonly Queue<int> _fps = [];
    Label _label = null!;
    double _nextReading;

    public bool IsShown
    {
        get => _label.Enabled;
        set => _label.Enabled = value;
    }

    protected override void OnCreated() => (_label = Node.Require<Label>()).Enabled = false;

    protected override void OnUpdate()
    {
        if (!_label.Enabled || Clock.RealTime < _nextReading || Clock.RealDelta <= 0) return;

        _nextReading = Clock.RealTime + RefreshSeconds;
        _fps.Enqueue((int)(1 / Clock.RealDelta));
        if (_fps.Count > AveragedReadings) _fps.Dequeue();
        _label.Text = $"FPS: {_fps.Average():0}";
    }
}
