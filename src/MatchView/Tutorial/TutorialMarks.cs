using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Lockstep;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>
/// Places the targets that the tutorial's hand points at in the first match: the next ring to walk into, the switch, and the nearest foe.
/// The rings are the map's trigger areas. The first is lit from the start, and each door that opens lights the next.
/// </summary>
sealed class TutorialMarks : Component
{
    /// <summary>The hand only points at a foe that is farther than this from the hero. Otherwise it would hide the hero.</summary>
    const float NearestFoeToPointAt = 3.5f;

    [Inject] readonly SimulationRunner _runner = null!;
    [Inject] readonly IGameplayTutorialService _tutorial = null!;

    readonly Node _ring = Ring().With(new Targetable("TUTORIAL_RING"));
    readonly Node _switch = new("Switch") { new Targetable("TUTORIAL_SWITCH") };
    readonly Node _foe = new("Foe") { new Targetable("TUTORIAL_FOE") };
    int _doorsOpened;
    string? _awaitedArea;
    bool _isRingDue = true;

    protected override void OnCreated()
    {
        Node.Holding(_ring.Inactive(), _switch, _foe.Inactive());
        _runner.Subscribe<EventTriggerAreaTriggered>(this, entered =>
        {
            if (entered.triggerEvent == _awaitedArea) _ring.Active = false;
        });
        _runner.Subscribe<EventDoorColliderOpened>(this, _ => OnDoorOpened());
    }

    protected override void OnLateUpdate()
    {
        if (!_runner.IsSimRunning) return;

        var frame = _runner.CurrentPredictedFrame;
        if (_isRingDue) LightRing(frame);
        foreach (var entity in frame.With<DoorSwitch>()) _switch.Position = PlaceOf(frame, entity);
        FollowNearestFoe(frame);
    }

    protected override void OnDestroyed() => _runner.Unsubscribe(this);

    static Node Ring() => new("Ring") {
        new FloorMarker { Radius = 1.5f, Fill = Palette.Gold.WithAlpha(.55f), Edge = Palette.Cream, EdgeWidth = .16f },
        new Lamp(Palette.Gold.WithAlpha(.6f), 2.6f),
        new Particles(Emitters.Rising(Motif.Spark, Palette.Gold, 14, .26f) with { Radius = 1.4f, Height = .1f }) { PlaysAtOnce = true },
        new Swaying(1.2f) { Swell = .04f },
    };

    static Vector3 PlaceOf(Frame frame, EntityRef entity) => frame.Get<Transform2D>(entity).Position.ToWorld();

    void OnDoorOpened()
    {
        _doorsOpened++;
        _isRingDue = true;
        _tutorial.SendEvent(IGameplayTutorialService.DoorOpened);
    }

    void LightRing(Frame frame)
    {
        var index = 0;
        foreach (var area in frame.With<TriggerArea>())
        {
            if (index++ != _doorsOpened) continue;

            _awaitedArea = frame.Get<TriggerArea>(area).triggerEvent;
            _ring.Position = PlaceOf(frame, area);
            _ring.Active = true;
            _isRingDue = false;
        }
    }

    void FollowNearestFoe(Frame frame)
    {
        var hero = _runner.GetOwnCharacterEntityRef();
        var nearest = float.PositiveInfinity;
        foreach (var foe in frame.With<Enemy>())
        {
            var distance = frame.Exists(hero) ? Vector3.Distance(PlaceOf(frame, hero), PlaceOf(frame, foe)) : 0;
            if (distance >= nearest) continue;

            nearest = distance;
            _foe.Position = PlaceOf(frame, foe);
        }
        _foe.Active = float.IsFinite(nearest) && nearest > NearestFoeToPointAt;
    }
}
