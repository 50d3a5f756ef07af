using Gorvash.Client;
using Gorvash.Sim;

namespace Gorvash.Workshop;

/// The places as the rules have them, to hold against the standings that are shown.
sealed class PositionsHacks(SimulationRunner runner) : IMatchCheats
{
    public void PrintAllCharacterPositions()
    {
        var frame = runner.Game.Verified;
        if (frame.TryGetSingleton<PlayerPositions>(out var positions)) positions.Value.PrintAllCharacterPositions(frame);
    }
}
