namespace Gorvash.Shell;

sealed record QuestPaidEvent(string QuestId) : IMessageBusEvent;

/// <summary>The shell's call for claiming a quest, which replaces the framework's. It also sends a `QuestPaidEvent`.</summary>
sealed class CallTownQuestsClaim(CallContext context) : CallQuestsClaim(context)
{
    protected override void OnTerminatedOk()
    {
        Context.Bus.Notify(new QuestPaidEvent($"{CallParameters[Wire.ClaimQuest.Quest]}"));
        base.OnTerminatedOk();
    }
}
