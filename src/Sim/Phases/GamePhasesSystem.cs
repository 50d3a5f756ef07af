namespace Gorvash.Sim;

/// <summary>Runs the game mode's state machine, and tells it what the shop and the map's trigger areas report.</summary>
public sealed class GamePhasesSystem : SystemFor<HFSMAgent>, ISignalOnComponentAdded<HFSMAgent>, ISignalOnShopClose,
    ISignalOnTriggerAreaTriggered
{
    public static ReadOnlySpan<byte> SHOP_PHASE_END_EVENT => "OnShopTimerFinished"u8;

    public override void Initialize(Frame frame) => GameModeCreator.CreateHFSM(frame, frame.RuntimeConfig.GameModeSelected);

    public void OnAdded(Frame frame, EntityRef entity, ref HFSMAgent agent) => agent.Start(frame, entity);

    protected override void Tick(Frame frame, EntityRef entity, ref HFSMAgent agent) => agent.Update(frame, entity);

    public void OnShopClose(Frame frame) => Trigger(frame, SHOP_PHASE_END_EVENT);

    public void OnTriggerAreaTriggered(Frame frame, QStringUtf8_27 triggerEvent) => Trigger(frame, triggerEvent.Span);

    static void Trigger(Frame frame, ReadOnlySpan<byte> eventName)
    {
        foreach (var entity in frame.With<HFSMAgent>()) frame.Get<HFSMAgent>(entity).TriggerEvent(frame, entity, eventName);
    }
}

public static class GameModeCreator
{
    /// <summary>Creates the entity whose state machine leads the match from its start to its end.</summary>
    public static void CreateHFSM(Frame frame, eGameModeType mode)
    {
        if (GameModesSettingsData.Of(frame, mode) is { } setting) frame.Create(setting.entityRefPath);
    }
}
