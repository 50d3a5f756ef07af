using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>Pushes sticks and button at random, a few times a second: input that no prediction gets right.</summary>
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

/// <summary>Touches nothing. Its hero still attacks by itself.</summary>
public sealed class IdlePilot : IPilot
{
    public uint Steer(Frame frame, PlayerRef player) => 0;
}

/// <summary>Walks about without looking, a second or so in each direction.</summary>
public sealed class BlindPilot : IPilot
{
    public uint Steer(Frame frame, PlayerRef player) =>
        new Input { MovementDirection = FPVector2.FromHeading(Whim.Of(frame, player, ticks: 70).Next(0, FP.TwoPi)) }.ToBits();
}

/// <summary>Chance for pilots. It follows from seed, slot and tick, so pilots need no memory and go on alike from a snapshot.</summary>
static class Whim
{
    /// <summary>Dice that roll the same for a stretch of so many ticks. The slots change their minds at different moments.</summary>
    public static RNGSession Of(Frame frame, PlayerRef player, int ticks)
    {
        var stretch = (frame.Number + player * ticks / Input.MAX_COUNT) / ticks;
        return new RNGSession(unchecked(((frame.RuntimeConfig.Seed * 8191 + player) * 8191 + ticks) * 8191 + stretch));
    }
}
