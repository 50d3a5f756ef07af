/*
 * Ticks each shield; one that is active ignores the call.
 */
namespace Gorvash.Sim;

/// Spent shields recharge.
public sealed class ShieldSystem : GameplaySystem<Shield>
{
    protected override void Tick(Frame frame, EntityRef entity, ref Shield shield) => shield.Tick(frame);
}
