using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>The server stores the player's progress under these names.</summary>
public enum eTutorial
{
    TUTORIAL_GAMEPLAY,
    TUTORIAL_NAME,
    TUTORIAL_MAIN_MENU,
    TUTORIAL_HERO_ROAD,
    TUTORIAL_GORVASH_PASS,
    TUTORIAL_LEVEL_UP,
    TUTORIAL_SHOP,
    TUTORIAL_ESENCE,
    TUTORIAL_NEW_CHARACTER,
    TUTORIAL_SKILL_TREE,
    TUTORIAL_MAIN_MENU_02,
    TUTORIAL_ELO_REWARDS,
    NONE = 99,
}

/// <summary>
/// Says when a tutorial is due. What the tutorial does is defined by the graph content/graphs/tutorials/NAME.json.
/// Derived classes are found by reflection, and get their services through their constructors.
/// </summary>
abstract class TutorialController(eTutorial tutorial)
{
    public static readonly Type[] Kinds =
    [
        .. typeof(TutorialController).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(TutorialController)) && !type.IsAbstract),
    ];

    public eTutorial Tutorial => tutorial;

    public string Id { get; } = $"{tutorial}";

    public MachineGraph Graph => GraphOf(Id);

    public abstract bool ShouldStart { get; }

    public static MachineGraph GraphOf(string id) => new("tutorials/" + id) { Heard = TutorialEvents.All };

    /// <summary>True if the player already knows what the tutorial teaches, so that it counts as completed without being shown.</summary>
    public virtual bool ShouldBeCompleted => false;

    /// <summary>
    /// Called when the graph has failed, in whatever state. Dialogs are already closed and the input is unlocked.
    /// All else that the graph may have left behind has to be cleaned up here.
    /// </summary>
    public virtual void OnGivenUp() { }
}

/// <summary>A tutorial that starts in the lobby, as soon as it is due and no menu is open.</summary>
abstract class LobbyTutorial(eTutorial tutorial, TutorialMomentService moment) : TutorialController(tutorial)
{
    public abstract bool IsDue { get; }

    public override bool ShouldStart => IsDue && moment.IsFreeInLobby;

    protected TutorialMomentService Moment => moment;
}
