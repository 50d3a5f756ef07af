using System.Numerics;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.Client.MatchView;

public sealed class AttackEventModel(EntityRef entity, AttackViewData viewData, AttackEventsListener listener)
    : EntityEventModel<AttackEventsListener, AttackViewData>(entity, viewData, listener);

/// Routes the events of attacks. A swing or a blast lives for one tick, which a slow picture or a correction may skip;
/// so every tick is watched for new attacks, and one that is over already gets a view for the length of its events.
public sealed class AttackEventsService(
    SimulationRunner runner,
    IParticlesEffectsService effects,
    IAttackModelRepository repository,
    CharacterEventsService heroes,
    EnemyEventsService enemies,
    EntityViewsManager views,
    AttackEntityView.Factory viewFactory) : EntityEventsService<AttackEventsListener, AttackEventModel, AttackViewData>(runner)
{
    /// The attacks that are new in this picture, as they were in their first tick.
    readonly Dictionary<EntityRef, AttackSighting> newborn = [];

    public void Tick()
    {
        foreach (var attack in Models) attack.Listener.OnUpdatePercentageOfTTL();
    }

    protected override AttackEventsListener CreateListener(AttackViewData viewData) => new(viewData, effects, repository, Runner);

    protected override AttackEventModel CreateEntityModel(EntityRef entity, AttackViewData viewData, AttackEventsListener listener) =>
        new(entity, viewData, listener);

    protected override void SubscribeToEvents()
    {
        Runner.TickPlayed += NoteNewborn;
        Runner.ViewUpdated += newborn.Clear;
        Runner.Subscribe<EventAttackCreated>(this, OnCreated);
        Route<EventAttackDataChanged>(e => e.attack, (attack, e) => attack.Listener.OnAttackDataChanged(e.attack));
        Route<EventAttackImpact>(e => e.attack,
            (attack, e) => attack.Listener.OnAttackImpact(EffectPointOf(e.target) ?? attack.LastPosition));
        Route<EventAttackImpactStatic>(e => e.attack, (attack, _) => attack.Listener.OnAttackImpact(attack.LastPosition));
        Route<EventAttackEnd>(e => e.attack, (attack, e) =>
        {
            if (!e.disabledByImpact) attack.Listener.OnAttackEnd(attack.LastPosition);
        });
    }

    protected override void UnsubscribeToEvents()
    {
        Runner.TickPlayed -= NoteNewborn;
        Runner.ViewUpdated -= newborn.Clear;
        base.UnsubscribeToEvents();
    }

    void NoteNewborn(Frame frame)
    {
        foreach (var attack in frame.With<Attack, View, Transform2D>())
            if (views.Find(attack)?.IsIn(frame) != true && !newborn.ContainsKey(attack)) newborn[attack] = AttackSighting.Of(frame, attack);
    }

    void OnCreated(EventAttackCreated created)
    {
        // After a correction an attack that is on show already may be announced again, a tick earlier or later.
        if (!newborn.Remove(created.attack, out var born)) return;

        if (views.Find(created.attack)?.Prototype != born.View.Prototype)
            views.Add(viewFactory, viewFactory.Create(born.View, born.Source, views.Node), created.attack, born.View, born.Transform);
        if (TryGet(created.attack, out var attack)) attack.Listener.OnAttackCreated(views.Find(created.source)?.Node, born);
    }

    /// Also for a target that has just been defeated: its view is there until the picture's events are over.
    Vector3? EffectPointOf(EntityRef target) =>
        enemies.TryGet(target, out var enemy) ? enemy.ParticlesSpawnPosition
        : heroes.TryGet(target, out var hero) ? hero.ParticlesSpawnPosition
        : views.Find(target)?.Node.Position;
}
