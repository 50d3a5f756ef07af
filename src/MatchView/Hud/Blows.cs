using System.Numerics;
using Gorvash.Client;
using Gorvash.Lockstep;

namespace Gorvash.MatchView;

static class Blows
{
    /// <summary>Shows the damage of a hit, if the local player caused it. Shows nothing while the match is catching up.</summary>
    public static void ShowBlow(
        this GameplayUISystem hud, SimulationRunner runner, EntityRef attacker, float damage, Vector3 place, Vector2 offset)
    {
        if (!runner.IsCatchingUp && runner.IsEntityLocalPlayer(attacker)) hud.ShowDamage(damage, place, offset);
    }
}
