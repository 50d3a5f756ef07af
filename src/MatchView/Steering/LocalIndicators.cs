using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Lockstep;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>
/// Draws the marks on the floor that only the local player sees: the hero's direction, its target, and the aim of its ultimate.
/// Everything is read anew for each picture, so a correction of the match leaves no mark behind.
/// </summary>
sealed class LocalIndicators(SimulationRunner runner, EntityViewsManager views) : Visual, ILocalInputEventsListener
{
    /// <summary>Distance from the hero's centre to the arrow when the stick is fully pushed.</summary>
    const float ArrowDistance = 1.2f;

    /// <summary>The room between a target's body and its mark.</summary>
    const float TargetMargin = 0.6f;

    DefinitiveIndicatorWidget _aimIndicator = null!;
    Vector2 _motion, _aim;
    Node? _hero, _target;
    float _targetRadius;

    public bool IsAiming => _aimIndicator.Node.Active;

    public void OnMotionInputChanged(Vector2 direction) => _motion = direction;

    public void OnUltimateInputChanged(Vector2 direction) => _aim = direction;

    protected override void OnCreated() => _aimIndicator = DefinitiveIndicatorWidget.Create(Node);

    protected override void OnLateUpdate()
    {
        var hero = runner.GetOwnCharacterEntityRef();
        _hero = hero.IsValid && CanAct(runner.CurrentPredictedFrame) ? views.Find(hero)?.Node : null;
        _target = null;
        if (_hero is not null) FindTarget(runner.CurrentPredictedFrame, hero);

        if (_hero is null || _aim == Vector2.Zero || runner.CurrentVerifiedFrame.GetDefinitiveData(hero) is not { } data)
        {
            _aimIndicator.Hide();
            return;
        }

        var shape = data.GetShapeValues(runner.CurrentVerifiedFrame, hero);
        _aimIndicator.Show(runner.CurrentPredictedFrame, shape, _hero.Position, _aim);
    }

    public override void Draw(Sketch sketch)
    {
        if (!_hero.IsAlive()) return;

        if (_motion != Vector2.Zero)
        {
            var push = new Vector3(_motion.X, 0, _motion.Y);
            sketch.Lay(Motif.Chevron, _hero!.Position + push * ArrowDistance, push, 0.3f, Palette.Mint.WithAlpha(push.Length()));
        }

        for (var corner = 0; corner < 4 && _target.IsAlive(); corner++)
        {
            var outward = Paper.Way(corner * MathF.Tau / 4 + sketch.Time * 1.2f);
            sketch.Lay(Motif.Chevron, _target!.Position + outward * _targetRadius, -outward, 0.21f, Palette.Cream);
        }
    }

    /// <summary>Whether the marks are shown. They are hidden in pauses, but not in the first match, which pauses to teach aiming.</summary>
    static bool CanAct(Frame frame) => !GameHelper.ShouldBePaused(frame)
        || (frame.RuntimeConfig.GameModeSelected == eGameModeType.TUTORIAL && !frame.Global.IsGameOver);

    void FindTarget(Frame frame, EntityRef hero)
    {
        if (!frame.TryGet<Detection>(hero, out var detection)) return;
        if (!frame.TryGet<PhysicsCollider2D>(detection.Value.Target, out var body)) return;

        if (views.Find(detection.Value.Target) is not { } view) return;

        _target = view.Node;
        _targetRadius = (body.Value.Shape.Radius.ToFloat() + TargetMargin) * view.TargetIndicatorScale;
    }
}
