using System.Numerics;
using Gorvash.Client;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

static class Blows
{
    /// Shows what a blow did, if the player has dealt it and can see it. The last one has left nobody who could be asked what they were.
    public static void ShowBlow(
        this GameplayUISystem hud, SimulationRunner runner, EntityRef attacker, EntityRef victim, eDamageTarget target, float damage,
        Vector3 place, Vector2 offset)
    {
        if (runner.IsCatchingUp || !runner.IsEntityLocalPlayer(attacker)) return;

        var frame = runner.CurrentVerifiedFrame;
        var towards = frame.TryGet<Transform2D>(attacker, out var from) ? place.X - from.Value.Position.X.ToFloat() : 0;
        hud.ShowDamage(new DamageUIModel(damage, target, victim, towards), place, offset);
    }
}
