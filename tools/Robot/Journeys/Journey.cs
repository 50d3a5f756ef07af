namespace Gorvash.Robot;

/// <summary>
/// A scripted way through the game. To add one, add a file with a subclass to this folder. The robot finds it, and `./test` runs it.
/// </summary>
abstract class Journey(string name)
{
    public static IEnumerable<Journey> All =>
        from type in typeof(Journey).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(Journey)) && !type.IsAbstract
        let journey = (Journey)Activator.CreateInstance(type)!
        orderby journey.Name
        select journey;

    public static string Names => string.Join(", ", All.Select(journey => journey.Name));

    public string Name => name;

    public virtual int Clients => 1;

    /// <summary>
    /// Whether players start with an empty profile. Otherwise they start in the lobby, past all tutorials and with something to spend.
    /// </summary>
    public virtual bool StartsAsNewcomer => false;

    public virtual Staging Staging => new();

    /// <summary>
    /// Whether the journey uses debug tools. These log their results as errors, so that only logged exceptions count as failures.
    /// </summary>
    public virtual bool HasDebugTools => false;

    /// <summary>
    /// Whether players lose their connection in the journey. The watchdog is then more patient, since others may have to wait for them.
    /// </summary>
    public virtual bool HasMishaps => false;

    /// <summary>Whether the journey takes too long for `./test`, which then leaves it out.</summary>
    public virtual bool IsLong => false;

    public static Journey Named(string name) =>
        All.FirstOrDefault(journey => journey.Name == name) ?? throw new FormatException($"'{name}' is none of {Names}.");

    public abstract Task Walk(Player[] players);
}

/// <summary>A journey for one player. With `--clients`, every player walks it.</summary>
abstract class SoloJourney(string name) : Journey(name)
{
    public sealed override Task Walk(Player[] players) => players.Together(Walk);

    protected abstract Task Walk(Player player);
}
