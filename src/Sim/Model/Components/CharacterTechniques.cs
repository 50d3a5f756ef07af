namespace Gorvash.Sim;

/// A hero's basic and definitive technique entities and their prototypes.
[FrameData(701)]
public partial struct CharacterTechniques : IComponent
{
    /// Prototype of the basic technique entity.
    public AssetRef<EntityPrototype> BasicTechniqueData;
    /// Prototype of the definitive technique entity.
    public AssetRef<EntityPrototype> DefinitiveTechniqueData;
    /// The basic (auto) technique entity.
    public EntityRef BasicTechnique;
    /// The definitive technique entity.
    public EntityRef DefinitiveTechnique;
}
