namespace Gorvash.Lockstep;

/// Marks an entity that is to be shown, and leads to the prototype that says by what.
public struct View : IComponent
{
    public AssetRef<EntityPrototype> Prototype;

    public readonly string Name(Frame frame) => frame.Find(Prototype)?.View ?? "";
}
