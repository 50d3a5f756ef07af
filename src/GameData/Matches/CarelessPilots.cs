using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// Touches nothing. Its hero still attacks by itself.
public sealed class IdlePilot : IPilot
{
    public uint Steer(Frame frame, PlayerRef player) => 0;
}

/// Walks about without looking, a second or so in each direction.
public sealed class BlindPilot : IPilot
{
    public uint Steer(Frame frame, PlayerRef player) =>
        new Input { MovementDirection = FPVector2.FromHeading(Whim.Of(frame, player, ticks: 70).Next(0, FP.TwoPi)) }.ToBits();
}
