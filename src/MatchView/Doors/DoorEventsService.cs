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

    /// <summary>Every step on a switch reports its door again, open as it is.</summary>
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

    /// <summary>The pose follows the frame, so that a door which opened on a wrong guess shuts again.</summary>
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

/// <summary>Tells the tutorial, if there is one, of each trigger area that a hero enters. The areas themselves are not to be seen.</summary>
sealed class TriggerAreaEventsService(SimulationRunner runner, IGameplayTutorialService? tutorial = null) : IEntityEventsService
{
    public void Initialize() => runner.Subscribe<EventTriggerAreaTriggered>(this, entered => tutorial?.SendEvent(entered.triggerEvent));

    public void Dispose() => runner.Unsubscribe(this);
}
