using Autofac;

namespace Gorvash.Client.Kernel;

/// <summary>Binds the services of one feature. Every class of the client that derives from this is found and installed.</summary>
abstract class FeatureInstaller : Module;

/// <summary>
/// A service that needs a signed-in player. Register it as this, and `GameSystem` starts, ticks and stops it in its feature's turn.
/// A restart stops it and starts the same object again.
/// </summary>
public interface IGameService
{
    /// <summary>Services of one feature are started and ticked in the order of their registration, and stopped the other way round.</summary>
    GameFeature Feature { get; }

    void Initialize();

    /// <summary>Only for the features that `GameSystem` lists as ticked.</summary>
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
