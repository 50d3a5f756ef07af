using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>The names are the ids under which the server remembers them. Of several that could start, the first is tried first.</summary>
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
/// When a tutorial is due. What it does is the graph content/graphs/tutorials/NAME.json.
/// It is found, not listed, and gets its services through its constructor.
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

    /// <summary>The player has found out alone, so that it counts as done without being shown.</summary>
    public virtual bool ShouldBeCompleted => false;

    /// <summary>Its graph has failed, anywhere on its way. The dialogs are gone and the input is free; the rest is cleared away here.</summary>
    public virtual void OnGivenUp() { }
}

/// <summary>A tutorial that, once it is due, waits for the player to stand in the bare lobby.</summary>
abstract class LobbyTutorial(eTutorial tutorial, TutorialMomentService moment) : TutorialController(tutorial)
{
    public abstract bool IsDue { get; }

    public override bool ShouldStart => IsDue && moment.IsFreeInLobby;

    protected TutorialMomentService Moment => moment;
}
