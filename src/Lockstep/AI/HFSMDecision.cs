namespace Gorvash.Lockstep;

/// A question that a transition asks. It is part of an asset, so its fields are parameters and never state.
public abstract class HFSMDecision : IAssetPart
{
    public abstract bool Decide(Frame frame, EntityRef entity);
}
