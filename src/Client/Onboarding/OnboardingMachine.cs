using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// One onboarding match, from the play button to its ranking. The flow itself is content/graphs/onboarding.json.
public sealed class OnboardingMachine(OnboardingService onboarding, IMessageBus bus) : Fsm("onboarding"), IMatchMachine
{
    const string Start = "ONBOARDING / START", Finish = "ONBOARDING / FINISH", Leave = "ONBOARDING / EXIT";

    public bool HasStarted { get; private set; }

    /// To the screens it is a search that has nobody to wait for.
    public void StartOnboarding()
    {
        if (HasStarted) return;

        HasStarted = true;
        bus.Notify(new MatchmakingStartedEvent());
        SendEvent(Start);
        onboarding.SendAnalytics("Start");
    }

    public void SendFSMFinishEvent()
    {
        if (HasStarted) SendEvent(Finish);
    }

    public void Exit()
    {
        if (HasStarted) SendEvent(Leave);
        HasStarted = false;
    }

    protected override void InitializeInternal()
    {
        HasStarted = false;
        Enable();
    }
}
