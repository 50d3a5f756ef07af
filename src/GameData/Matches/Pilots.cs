using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>
/// A pilot that moves the sticks and presses the button at random, a few times a second. No prediction gets such input right.
/// </summary>
public sealed class RandomPilot : IPilot
{
    public uint Steer(Frame frame, PlayerRef player)
    {
        var whim = Whim.Of(frame, player, ticks: 12);
        return new Input
        {
            EncodedMovementDirection = (byte)whim.Next(0, 181),
            EncodedDefinitiveActionDirection = (byte)whim.Next(0, 181),
            EncodedDefinitiveActionMagnitude = (byte)whim.Next(0, 256),
            DefinitiveActionButton = whim.Next(0, 4) == 0,
        }.ToBits();
    }
}

/// <summary>A pilot that does nothing. Its hero still attacks by itself.</summary>
public sealed class IdlePilot : IPilot
{
    public uint Steer(Frame frame, PlayerRef player) => 0;
}

/// <summary>A pilot that walks about without looking, for a second or so in each direction.</summary>
public sealed class BlindPilot : IPilot
{
    public uint Steer(Frame frame, PlayerRef player) =>
        new Input { MovementDirection = FPVector2.FromHeading(Whim.Of(frame, player, ticks: 70).Next(0, FP.TwoPi)) }.ToBits();
}

/// <summary>
/// Random numbers for pilots. They follow from seed, slot and tick. So pilots need no memory, and do the same again from a snapshot.
/// </summary>
static class Whim
{
    /// <summary>
    /// Returns a generator that gives the same numbers on each tick of a period of `ticks`. The
    /// periods of the slots begin at different ticks.
    /// </summary>
    public static RNGSession Of(Frame frame, PlayerRef player, int ticks)
    {
        var stretch = (frame.Number + player * ticks / Input.MAX_COUNT) / ticks;
        return new RNGSession(unchecked(((frame.RuntimeConfig.Seed * 8191 + player) * 8191 + ticks) * 8191 + stretch));
    }
}
