namespace Gorvash.Menus;

/// When a tutorial is due. What it does is the graph content/graphs/tutorials/NAME.json.
/// It is found, not listed, and gets its services through its constructor.
abstract class TutorialController(eTutorial tutorial)
{
    public static readonly Type[] Kinds =
    [
        .. typeof(TutorialController).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(TutorialController)) && !type.IsAbstract),
    ];

    public eTutorial Tutorial => tutorial;

    public string Id { get; } = $"{tutorial}";

    public string Graph => "tutorials/" + Id;

    public abstract bool ShouldStart { get; }

    /// The player has found out alone, so that it counts as done without being shown.
    public virtual bool ShouldBeCompleted => false;

    /// Its graph has failed, anywhere on its way. The dialogs are gone and the input is free; the rest is cleared away here.
    public virtual void OnGivenUp() { }
}
