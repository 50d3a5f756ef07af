using Autofac;

namespace Gorvash.Client.Kernel;

/// <summary>Binds the services of one feature. Every class of the client that derives from this is found and installed.</summary>
abstract class FeatureInstaller : Module;

/// <summary>
/// A service that needs a signed-in player. Register it as `IGameService`. `GameSystem` then starts, ticks and stops it when it is its
/// feature's turn. A restart stops the service and starts the same object again.
/// </summary>
public interface IGameService
{
    /// <summary>Services of one feature are started and ticked in the order of their registration, and stopped in reverse order.</summary>
    GameFeature Feature { get; }

    void Initialize();

    /// <summary>Called in every picture, but only for the features that `GameSystem` lists in `TickOrder`.</summary>
    void Tick(float deltaTime) { }

    void Dispose();
}

/// <summary>The parts of the game that live from a sign-in to a restart, in the order in which they are started.</summary>
public enum GameFeature
{
    Tutorials,
    Dialogs,
    Stats,
    Relics,
    Enemies,
    ElementsDisplayer,
    TokenEntities,
    Techniques,
    Heroes,
    SeasonPass,
    Quests,
    UI,
    Skins,
    Select,
    EloRewards,
    CodexRewards,
    FriendshipRewards,
    Multiplayer,
    Onboarding,
    Party,
    DynamicAssets,
    UIParticles,
    Offers,
    PlayerResources,
    Chat,
    Friends,
    PartyInvitations,
    News,
}
