/*
 * Defines the commands that start a chest or open it, on top of ChestCommand, which finds the
 * chest and checks ExpectsOpening before these Run methods are reached. Opening goes one of two
 * ways: pay for the time left, before or during the wait, or come once the wait is over.
 */
namespace Gorvash.Server;

sealed class StartOpeningChest() : ChestCommand(Wire.Chests.StartOpen)
{
    protected override bool ExpectsOpening => false;

    protected override void Run(Call call, Player player, ChestDynamicModel chest) => Start(call, chest);
}

abstract class OpenChestForGems(string path, bool isOpening) : ChestCommand(path)
{
    protected override bool ExpectsOpening => isOpening;

    protected override void Run(Call call, Player player, ChestDynamicModel chest)
    {
        // Pays before opening, so that an exception from Pay leaves the chest in place.
        SkipWait(call, player, chest);
        Open(call, player, chest);
    }
}

sealed class OpenChestInstantly() : OpenChestForGems(Wire.Chests.OpenInstantly, isOpening: false);

sealed class FinishChestInstantly() : OpenChestForGems(Wire.Chests.FinishOpenInstantly, isOpening: true);

abstract class OpenChestWhenDue(string path) : ChestCommand(path)
{
    /// A client counts whole seconds from its sign-in, and so can be ahead by one.
    const int Grace = 1;

    protected override bool ExpectsOpening => true;

    protected override void Run(Call call, Player player, ChestDynamicModel chest)
    {
        // A chest with 1 second left opens, one with 2 is refused.
        if (SecondsLeft(call, chest) > Grace) throw new Refusal(ErrorCodes.ChestsInvalidTime, "the chest is not open yet");

        Open(call, player, chest);
    }
}

sealed class FinishChest() : OpenChestWhenDue(Wire.Chests.FinishOpen);

sealed class FinishFreeChest() : OpenChestWhenDue(Wire.Chests.FinishOpenFree);
