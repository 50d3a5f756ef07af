namespace Gorvash.Engine.World;

/// Something that shows in the world while it runs.
public abstract class Visual : Component
{
    /// The picture it belongs to, if not the window's.
    internal Studio? Studio { get; private set; }

    /// Adds what it looks like now. This runs for every picture, so it allocates nothing.
    public abstract void Draw(Sketch sketch);

    protected override void OnEnabled() => OnMoved();

    internal override void OnMoved() => Studio = Node.GetInParents<Studio>();

    /// How much larger than authored its node is, along x.
    protected float Size => Node.WorldMatrix.X.Length();
}
