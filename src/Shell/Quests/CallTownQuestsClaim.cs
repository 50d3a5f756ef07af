namespace Gorvash.Shell;

sealed record QuestPaidEvent(string QuestId) : IMessageBusEvent;

/// <summary>Whoever claims a quest in the shell sends this in place of the framework's call. It also tells the bus of the pay.</summary>
sealed class CallTownQuestsClaim(CallContext context) : CallQuestsClaim(context)
{
    protected override void OnTerminatedOk()
    {
        Context.Bus.Notify(new QuestPaidEvent($"{CallParameters[Wire.ClaimQuest.Quest]}"));
        base.OnTerminatedOk();
    }
}
