/*
 * Registers the onboarding's services and drives its machine. `Initialize` decides whether the
 * player needs the machine, and `Tick` and `Dispose` keep to that decision, even if the onboarding
 * is completed meanwhile.
 */
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client;

sealed class OnboardingModuleInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<OnboardingService>().AsSelf().As<IGameService>().SingleInstance();
        // The container doesn't dispose the machine; `GameOnboardingService` does, if it ran it.
        builder.RegisterType<OnboardingMachine>().AsSelf().As<IMatchMachine>().SingleInstance().ExternallyOwned();
        builder.RegisterType<GameOnboardingService>().As<IGameService>().SingleInstance();
    }
}

/// Runs the machine for a player who still needs it.
sealed class GameOnboardingService(NodeTree tree, OnboardingService onboarding, Lazy<OnboardingMachine> machine) : IGameService
{
    Node? _node;
    bool _isRunning;

    public GameFeature Feature => GameFeature.Onboarding;

    public void Initialize()
    {
        _isRunning = !onboarding.HasCompletedOnboarding;
        if (!_isRunning) return;

        // The node outlives `Dispose`, so a second `Initialize` reuses it instead of adding the
        // machine to the tree twice.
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
