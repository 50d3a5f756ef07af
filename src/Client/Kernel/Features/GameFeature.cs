namespace Gorvash.Client.Kernel;

/// The parts of the game that live from a sign-in to a restart, in the order in which they are started.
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
