namespace Gorvash.Lockstep;

/// Something that a graph does. It is part of an asset, so its fields are parameters and never state.
public abstract class AIAction : IAssetPart
{
    public abstract void Execute(Frame frame, EntityRef entity);
}
