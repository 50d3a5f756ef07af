using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client;

/// <summary>One onboarding match, from the play button to its ranking. The flow itself is content/graphs/onboarding.json.</summary>
public sealed class OnboardingMachine(OnboardingService onboarding, IMessageBus bus) : Fsm(Graph), IMatchMachine
{
    const string ONBOARDING_START = "ONBOARDING / START", ONBOARDING_EXIT = "ONBOARDING / EXIT", WalkOut = "ONBOARDING / LEAVE";

    static readonly MachineGraph Graph = new("onboarding") { Heard = [ONBOARDING_START, ONBOARDING_EXIT, WalkOut] };

    public bool HasStarted { get; private set; }

    /// <summary>Starts the next onboarding match. To the screens, this looks like a search for players that succeeds at once.</summary>
    public void StartOnboarding()
    {
        if (HasStarted) return;

        HasStarted = true;
        bus.Notify(new MatchmakingStartedEvent());
        SendEvent(ONBOARDING_START);
        onboarding.SendAnalytics("Start");
    }

    /// <summary>The match doesn't count, and is offered again.</summary>
    public void Leave()
    {
        if (!HasStarted) return;

        HasStarted = false;
        SendEvent(WalkOut);
    }

    public void Exit()
    {
        if (HasStarted) SendEvent(ONBOARDING_EXIT);
        HasStarted = false;
    }

    protected override void InitializeInternal()
    {
        HasStarted = false;
        Enable();
    }
}

/// <summary>Runs the `OnboardingMachine` if the player has not completed the onboarding when the game starts.</summary>
sealed class GameOnboardingService(NodeTree tree, OnboardingService onboarding, Lazy<OnboardingMachine> machine) : IGameService
{
    Node? _node;
    bool _isRunning;

    public GameFeature Feature => GameFeature.Onboarding;

    public void Initialize()
    {
        _isRunning = !onboarding.HasCompletedOnboarding;
        if (!_isRunning) return;

        _node ??= tree.Add(new Node("Onboarding") { machine.Value });
        machine.Value.Initialize();
    }

    public void Tick(float deltaTime)
    {
        if (_isRunning) machine.Value.Tick(deltaTime);
    }

    public void Dispose()
    {
        if (_isRunning) machine.Value.Dispose();
    }
}

sealed class OnboardingModuleInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<OnboardingService>().AsSelf().As<IGameService>().SingleInstance();
        builder.RegisterType<OnboardingMachine>().AsSelf().As<IMatchMachine>().SingleInstance().ExternallyOwned();
        builder.RegisterType<GameOnboardingService>().As<IGameService>().SingleInstance();
    }
}
