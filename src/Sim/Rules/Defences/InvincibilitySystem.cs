namespace Gorvash.Sim;

/// Ends an invincibility whose delay has run out.
public sealed class InvincibilitySystem : GameplaySystem<Invincibility>
{
    protected override void Tick(Frame frame, EntityRef entity, ref Invincibility invincibility) => invincibility.Tick(frame);
}
