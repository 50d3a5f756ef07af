using Gorvash.Client;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

sealed class DoorEventsListener(DoorViewData viewData, IParticlesEffectsService effects, IGorvashSoundService sounds)
    : IEntityEventsListener
{
    bool _hasRaisedDust;

    public void OnInitialized(EntityRef entity) { }

    public void OnDisposed() { }

    /// <summary>Raises dust the first time. The match raises the event at every step on a switch, even if the door is open.</summary>
    public void OnDoorColliderOpened()
    {
        if (_hasRaisedDust) return;

        _hasRaisedDust = true;
        foreach (var piece in viewData.Pieces)
        {
            effects.SpawnAt(DoorViewData.Dust, piece.Position).Play();
            sounds.PlaySound(eGameplaySound.DoorOpened, piece.Position, eGameplaySoundSource.OtherPlayer);
        }
    }

    /// <summary>Opens or closes the door as in the predicted frame. So a door that opened by a wrong prediction closes again.</summary>
    public void Show(bool isOpen)
    {
        if (isOpen) viewData.Animations.TriggerOpen();
        else viewData.Animations.TriggerClose();
    }
}

sealed class DoorEventModel(EntityRef entity, DoorViewData viewData, DoorEventsListener listener)
    : EntityEventModel<DoorEventsListener, DoorViewData>(entity, viewData, listener);

sealed class DoorEventsService(SimulationRunner runner, IParticlesEffectsService effects, IGorvashSoundService sounds)
    : EntityEventsService<DoorEventsListener, DoorEventModel, DoorViewData>(runner)
{
    protected override DoorEventsListener CreateListener(DoorViewData viewData) => new(viewData, effects, sounds);

    protected override DoorEventModel CreateEntityModel(EntityRef entity, DoorViewData viewData, DoorEventsListener listener) =>
        new(entity, viewData, listener);

    protected override void SubscribeToEvents() =>
        TryDistribution<EventDoorColliderOpened>(e => e.doorCollider, (door, _) => door.Listener.OnDoorColliderOpened());

    protected override void OnUpdateView(DoorEventModel model)
    {
        var frame = Runner.CurrentPredictedFrame;
        if (frame.TryGet<DoorCollider>(model.EntityRef, out var door)) model.Listener.Show(door.Value.IsOpen(frame));
    }
}

/// <summary>Sends the tutorial, if there is one, an event for each trigger area that a hero enters. The areas are invisible.</summary>
sealed class TriggerAreaEventsService(SimulationRunner runner, IGameplayTutorialService? tutorial = null) : IEntityEventsService
{
    public void Initialize() => runner.Subscribe<EventTriggerAreaTriggered>(this, entered => tutorial?.SendEvent(entered.triggerEvent));

    public void Dispose() => runner.Unsubscribe(this);
}
