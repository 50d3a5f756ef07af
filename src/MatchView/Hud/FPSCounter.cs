using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.MatchView;

/// <summary>Pictures a second, averaged over a few seconds, in the label on its node. Hidden until F3 is pressed.</summary>
sealed class FPSCounter : Component, IKeyHandler
{
    const float RefreshSeconds = 1;
    const int AveragedReadings = 4;

    readonly Queue<int> _fps = [];
    Label _label = null!;
    double _nextReading;

    void IKeyHandler.OnKeys(InputState keys) => _label.Enabled ^= keys.WasPressed(Key.F3);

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
