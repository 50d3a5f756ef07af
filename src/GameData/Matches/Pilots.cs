using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// Pushes sticks and button at random, a few times a second: input that no prediction gets right.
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
