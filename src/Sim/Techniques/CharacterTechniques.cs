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

    public void Initialize(Frame frame, EntityRef hero)
    {
        BasicTechnique = frame.Create(BasicTechniqueData);
        if (frame.TryGet<AutoTechnique>(BasicTechnique, out var basic)) basic.Value.Initialize(frame);

        DefinitiveTechnique = frame.Create(DefinitiveTechniqueData);
        if (frame.TryGet<DefinitiveTechnique>(DefinitiveTechnique, out var definitive)) definitive.Value.Initialize(frame, hero);
    }

    /// The techniques end with their hero, also in the middle of a wind-up.
    public readonly void Dispose(Frame frame)
    {
        if (frame.TryGet<DefinitiveTechnique>(DefinitiveTechnique, out var definitive)) definitive.Value.Dispose(frame);
        frame.Destroy(BasicTechnique);
        frame.Destroy(DefinitiveTechnique);
    }

    public readonly bool IsDefinitiveTechniqueReady(Frame frame) =>
        frame.TryGet<DefinitiveTechnique>(DefinitiveTechnique, out var definitive) && definitive.Value.IsReady;

    /// Does nothing unless the technique is ready.
    public readonly void TriggerDefinitiveTechnique(Frame frame, FPVector2 direction)
    {
        if (IsDefinitiveTechniqueReady(frame)) frame.Get<DefinitiveTechnique>(DefinitiveTechnique).Trigger(frame, direction);
    }
}
