using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>Covers the screen while one match's scene is replaced by the next one's, until the new ready screen is there.</summary>
sealed class MatchVeil : Component
{
    const int AboveTheHud = 50;
    const float ReadyScreenArrives = 0.2f, Lifting = 0.1f, AlmostWhole = 0.999f;

    [Inject] readonly SimulationRunner _runner = null!;
    [Inject] readonly StageLoader _stage = null!;

    readonly CanvasGroup _group = new();

    public static Node Template()
    {
        var veil = new MatchVeil();
        return new Node("Veil") { veil, new Node("Cloth") { new Canvas(AboveTheHud), veil._group, Backdrops.Violet() } };
    }

    protected override void OnEnabled() => _runner.Subscribe<EventStartPhasePreShop>(this, _ => Lift());

    protected override void OnLateUpdate()
    {
        if (_stage.InstanceInScene is null) (_group.Node.Active, _group.Alpha) = (true, 1);
    }

    protected override void OnDisabled() => _runner.Unsubscribe(this);

    /// <summary>
    /// Fades the veil out, and first makes it a little transparent.
    /// Nothing is drawn behind an opaque veil, so the ready screen would have to be painted all at once when the veil goes.
    /// </summary>
    void Lift()
    {
        _group.Alpha = AlmostWhole;
        _group.TweenFade(0, Lifting).Delayed(ReadyScreenArrives).OnComplete(() => _group.Node.Active = false);
    }
}
