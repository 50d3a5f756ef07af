namespace Gorvash.Server;

/// One thing that the passing of time does to a player, such as a new day or a new season. Every class that derives from this is found,
/// and runs at each sign-in and before each of the player's commands. So it must be quick, and change nothing, while nothing is due.
abstract class Upkeep
{
    /// The class of the step whose outcome this one builds on.
    protected virtual Type? After => null;

    public static void BringUpToDate(Call call, Player player)
    {
        foreach (var step in call.Repertoire.Upkeeps) step.Run(call, player);
    }

    public static Upkeep[] InOrder(Upkeep[] steps)
    {
        return [.. steps.OrderBy(Depth)];

        int Depth(Upkeep step) => step.After is { } type ? Depth(steps.Single(type.IsInstanceOfType)) + 1 : 0;
    }

    protected abstract void Run(Call call, Player player);
}
