namespace Gorvash.Lockstep;

/// Where a match takes place.
public sealed class Map : Asset
{
    /// Created in this order before the first tick. They refer to one another by their place in it, counted from 1.
    public EntityPrototype[] Entities = [];

    public StaticCollider[] StaticColliders = [];

    internal void CreateEntities(Frame frame)
    {
        var created = Array.ConvertAll(Entities, _ => frame.Create());
        var blueprints = Array.ConvertAll(Entities, prototype => prototype.BlueprintFor(frame.Context, Entities.Length));
        for (int i = 0; i < created.Length; i++) blueprints[i].Place(frame, created[i], created);
        for (int i = 0; i < created.Length; i++) blueprints[i].Announce(frame, created[i]);
    }
}
