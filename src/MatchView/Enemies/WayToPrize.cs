using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Engine.World;
using Gorvash.Lockstep;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// Golden arrows run from the player's hero towards the nearest foe that is worth a detour, until it comes into view. A hurt hero is
/// shown the way to what heals instead.
/// They rest while a stronger rival is near: arrows that say "go" must not stand beside others that say "keep away".
/// Nor do they send anybody to the middle who would be broken there.
sealed class WayToPrize(SimulationRunner runner, EntityViewsManager views, CameraProviderService camera, UpperHandMarks hands) : Visual
{
    const float FromHero = 1.5f, Length = 2.6f, FadeSeconds = 0.3f, TurnHalfLife = 0.1f;

    /// The share of the window's width and height, at each edge, in which a prize is easily missed.
    const float Rim = 0.06f;

    static readonly FP FitToFight = FP.Ratio(1, 4), Hurt = FP.Half;

    Node? _hero;
    Vector3 _way;
    float _strength;

    public bool IsShown => _strength > 0;

    protected override void OnLateUpdate()
    {
        var own = runner.GetOwnCharacterEntityRef();
        _hero = own.IsValid ? views.Find(own)?.Node : null;

        var way = _hero is null ? null : FindWay(own, _hero.Position);
        if (way is { } found) _way = _strength == 0 ? found : Vector3.Lerp(found, _way, MathF.Pow(0.5f, Clock.Delta / TurnHalfLife));
        _strength = Math.Clamp(_strength + (way is null ? -1 : 1) * Clock.Delta / FadeSeconds, 0, 1);
    }

    public override void Draw(Sketch sketch)
    {
        if (!IsShown || !_hero.IsAlive() || _way == Vector3.Zero) return;

        var way = Vector3.Normalize(_way);
        sketch.RunArrows(_hero!.Position + way * FromHero, way, Length, Palette.Gold.WithAlpha(_strength));
    }

    Vector3? FindWay(EntityRef own, Vector3 from)
    {
        var frame = runner.CurrentPredictedFrame;
        if (!frame.Exists(own) || GameHelper.ShouldBePaused(frame)) return null;
        if (hands.IsThreatened || FindGoal(frame, own) is not { IsValid: true } goal) return null;

        var place = Lookout.PositionOf(frame, goal).ToWorld();
        var shown = camera.GameplayCamera.WorldToViewport(place);
        return new Box(Vector2.Zero, Vector2.One).Grown(new Vector2(-Rim)).Contains(shown) ? null : Vector3.Normalize(place - from);
    }

    static EntityRef FindGoal(Frame frame, EntityRef own)
    {
        var health = Health.GetShareLeft(frame, own);
        if (health < Hurt && Lookout.WayToCure(frame, own) is { IsValid: true } cure) return cure;

        return health < FitToFight ? EntityRef.None : Lookout.Prize(frame, own, FP.UsableMax);
    }
}
