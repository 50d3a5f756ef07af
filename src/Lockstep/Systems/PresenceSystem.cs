namespace Gorvash.Lockstep;

/// Tells the rules, at its place in the tick, which players came and which left.
public sealed class PresenceSystem : SystemBase
{
    public override void Tick(Frame frame) => frame.UpdatePresence();
}
