using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// Chance for pilots. It follows from seed, slot and tick, so pilots need no memory and go on alike from a snapshot.
static class Whim
{
    /// Dice that roll the same for a stretch of so many ticks. The slots change their minds at different moments.
    public static RNGSession Of(Frame frame, PlayerRef player, int ticks)
    {
        var stretch = (frame.Number + player * ticks / Input.MAX_COUNT) / ticks;
        return new RNGSession(unchecked(((frame.RuntimeConfig.Seed * 8191 + player) * 8191 + ticks) * 8191 + stretch));
    }
}
