namespace Gorvash.Server;

/// <summary>
/// Updates a player's records for the time that has passed, such as for a new day or a new season. Every class that derives from
/// this is found by reflection, and runs at each sign-in and before each of the player's commands. So it must be quick, and change
/// nothing if nothing is due.
/// </summary>
abstract class Upkeep
{
    /// <summary>Lower comes first, for a step that builds on what another has changed.</summary>
    public virtual int Order => 0;

    public static void BringUpToDate(Call call, Player player)
    {
        foreach (var step in call.Repertoire.Upkeeps) step.Run(call, player);
    }

    protected abstract void Run(Call call, Player player);
}
