namespace Gorvash.Robot;

/// <summary>A written way through the game. It is found: a new one is one more file here, and ./test walks it.</summary>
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

    /// <summary>With an empty profile, at the first picture. Else it starts in the lobby, past the tutorials and with something to spend.</summary>
    public virtual bool StartsAsNewcomer => false;

    public virtual Staging Staging => new();

    /// <summary>Those write their results to the log as errors, so of its lines only exceptions count.</summary>
    public virtual bool HasDebugTools => false;

    /// <summary>Players are cut off in it, and have to wait for each other.</summary>
    public virtual bool HasMishaps => false;

    /// <summary>Too long for ./test.</summary>
    public virtual bool IsLong => false;

    public static Journey Named(string name) =>
        All.FirstOrDefault(journey => journey.Name == name) ?? throw new FormatException($"'{name}' is none of {Names}.");

    public abstract Task Walk(Player[] players);
}

/// <summary>A journey of one player. With --clients, each walks it.</summary>
abstract class SoloJourney(string name) : Journey(name)
{
    public sealed override Task Walk(Player[] players) => players.Together(Walk);

    protected abstract Task Walk(Player player);
}
