using System.Numerics;
using Gorvash.Client;
using Gorvash.MatchView;

namespace Gorvash.Workshop;

/// A soul's flight to the player's hero. It is only shown: the match gives nothing for it.
sealed class TestGameEffects(GameplayEffectsUseCases effects, SimulationRunner runner, CharacterEventsService heroes, DebugOutput output)
    : IMatchCheats
{
    public int SoulsAmount { get; set => field = Math.Clamp(value, 0, 9999); } = 10;

    /// From the hero.
    public float StartX { get; set; } = -4;
    public float StartZ { get; set; } = 2;

    public void AddSouls()
    {
        if (!runner.IsSimRunning || !heroes.TryGet(runner.GetOwnCharacterEntityRef(), out var hero))
        {
            output.Info("The player has no hero in the arena.");
            return;
        }

        var target = hero.ViewData.Node;
        effects.AddSouls(SoulsAmount, target.Position + new Vector3(StartX, 0, StartZ), target);
    }
}
