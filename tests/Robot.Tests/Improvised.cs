namespace Gorvash.Robot.Tests;

sealed class Improvised(Func<Player, Task> steps, Staging? staging = null, bool isNewcomer = false) : SoloJourney("improvised")
{
    public override bool StartsAsNewcomer => isNewcomer;

    public override Staging Staging => staging ?? base.Staging;

    protected override Task Walk(Player player) => steps(player);
}
