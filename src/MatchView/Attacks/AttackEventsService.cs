using System.Numerics;
using Gorvash.Client;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

sealed class AttackEventModel(EntityRef entity, AttackViewData viewData, AttackEventsListener listener)
    : EntityEventModel<AttackEventsListener, AttackViewData>(entity, viewData, listener);

/// <summary>
/// Passes events on to the presenters of attacks. A swing or a blast exists for one tick, which a slow picture or a correction may skip.
/// So every tick is searched for new attacks, and one that is already over gets a view until its events have been delivered.
/// </summary>
sealed class AttackEventsService(
    SimulationRunner runner,
    IParticlesEffectsService effects,
    IAttackModelRepository repository,
    CharacterEventsService heroes,
    EnemyEventsService enemies,
    EntityViewsManager views,
    AttackEntityView.Factory viewFactory) : EntityEventsService<AttackEventsListener, AttackEventModel, AttackViewData>(runner)
{
    const float ImpactOffset = 0.55f;

    /// <summary>The attacks that are new in this picture, as they were in their first tick.</summary>
    readonly Dictionary<EntityRef, AttackSighting> _newborn = [];

    /// <summary>Each attack's position in this picture's last tick that had it. Its view is still at the previous position.</summary>
    readonly Dictionary<EntityRef, Vector3> _lastPlaces = [];

    public void Tick()
    {
        foreach (var attack in Models) attack.Listener.OnUpdatePercentageOfTTL();
    }

    protected override AttackEventsListener CreateListener(AttackViewData viewData) => new(viewData, effects, repository, Runner);

    protected override AttackEventModel CreateEntityModel(EntityRef entity, AttackViewData viewData, AttackEventsListener listener) =>
        new(entity, viewData, listener);

    protected override void SubscribeToEvents()
    {
        Runner.TickPlayed += NoteAttacks;
        Runner.ViewUpdated += ForgetNotes;
        Runner.Subscribe<EventAttackCreated>(this, OnCreated);
        TryDistribution<EventAttackImpact>(e => e.attack,
            (attack, e) => attack.Listener.OnAttackImpact(ImpactPoint(e.target, LastPlaceOf(attack))));
        TryDistribution<EventAttackImpactStatic>(e => e.attack, (attack, _) => attack.Listener.OnAttackImpact(LastPlaceOf(attack)));
        TryDistribution<EventAttackEnd>(e => e.attack, (attack, e) =>
        {
            if (!e.disabledByImpact) attack.Listener.OnAttackEnd(LastPlaceOf(attack));
        });
    }

    protected override void UnsubscribeToEvents()
    {
        Runner.TickPlayed -= NoteAttacks;
        Runner.ViewUpdated -= ForgetNotes;
        base.UnsubscribeToEvents();
    }

    protected override void OnUpdateView(AttackEventModel attack) => attack.Listener.OnUpdate(attack.EntityRef);

    void NoteAttacks(Frame frame)
    {
        foreach (var attack in frame.With<Attack, View, Transform2D>())
        {
            // A foe is an attack too, but is shown as a foe.
            if (frame.Has<Enemy>(attack)) continue;

            _lastPlaces[attack] = frame.Get<Transform2D>(attack).Position.ToWorld();
            if (views.Find(attack)?.IsIn(frame) != true && !_newborn.ContainsKey(attack))
                _newborn[attack] = AttackSighting.Of(frame, attack);
        }
    }

    void ForgetNotes()
    {
        _newborn.Clear();
        _lastPlaces.Clear();
    }

    Vector3 LastPlaceOf(AttackEventModel attack) => _lastPlaces.GetValueOrDefault(attack.EntityRef, attack.LastPosition);

    void OnCreated(EventAttackCreated created)
    {
        // After a correction an attack that is on show already may be announced again, a tick earlier or later.
        if (!_newborn.Remove(created.attack, out var born)) return;

        if (views.Find(created.attack)?.Prototype != born.View.Prototype)
            views.Add(viewFactory, viewFactory.Create(born.View, born.Source, views.Node), created.attack, born.View, born.Transform);
        if (TryGet(created.attack, out var attack)) attack.Listener.OnAttackCreated(views.Find(created.source)?.Node, born);
    }

    /// <summary>Returns a point on the side of the target that the attack comes from, so that the effect doesn't cover its face.</summary>
    Vector3 ImpactPoint(EntityRef target, Vector3 attack)
    {
        if (EffectPointOf(target) is not { } middle) return attack;

        var way = (attack - middle) with { Y = 0 };
        return way.Length() > ImpactOffset ? middle + Vector3.Normalize(way) * ImpactOffset : middle + way;
    }

    /// <summary>Returns where effects on the target go, or null. A defeated target keeps its view until the events are over.</summary>
    Vector3? EffectPointOf(EntityRef target) =>
        enemies.TryGet(target, out var enemy) ? enemy.ParticlesSpawnPosition
        : heroes.TryGet(target, out var hero) ? hero.ParticlesSpawnPosition
        : views.Find(target)?.Node.Position;
}
