using System.Numerics;
using Gorvash.Client;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

static class Blows
{
    /// Shows what a blow did, if the player has dealt or taken it and can see it.
    public static void ShowBlow(
        this GameplayUISystem hud, SimulationRunner runner, EntityRef attacker, EntityRef victim, float damage, Vector3 place, Vector2 offset)
    {
        if (runner.IsCatchingUp) return;

        var frame = runner.CurrentVerifiedFrame;
        var isTaken = runner.IsEntityLocalPlayer(victim);
        if (!isTaken && !runner.IsEntityLocalPlayer(attacker)) return;

        var target = isTaken ? eDamageTarget.OWN_HERO
            : !frame.Has<Character>(victim) ? eDamageTarget.FOE
            : eDamageTarget.RIVAL;
        var towards = frame.TryGet<Transform2D>(attacker, out var from) ? place.X - from.Value.Position.X.ToFloat() : 0;
        hud.ShowDamage(new DamageUIModel(damage, target, victim, towards), place, offset);
    }
}
