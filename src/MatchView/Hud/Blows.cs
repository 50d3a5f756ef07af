using System.Numerics;
using Gorvash.Client;
using Gorvash.Lockstep;

namespace Gorvash.MatchView;

static class Blows
{
    /// <summary>Shows what a blow did, if the player has dealt it and can see it.</summary>
    public static void ShowBlow(
        this GameplayUISystem hud, SimulationRunner runner, EntityRef attacker, float damage, Vector3 place, Vector2 offset)
    {
        if (!runner.IsCatchingUp && runner.IsEntityLocalPlayer(attacker)) hud.ShowDamage(damage, place, offset);
    }
}
