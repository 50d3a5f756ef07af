namespace Gorvash.Sim;

/// <summary>A hero's basic and definitive technique entities and their prototypes.</summary>
[FrameData(701)]
public partial struct CharacterTechniques : IComponent
{
    /// <summary>Prototype of the basic technique entity.</summary>
    public AssetRef<EntityPrototype> BasicTechniqueData;
    /// <summary>Prototype of the definitive technique entity.</summary>
    public AssetRef<EntityPrototype> DefinitiveTechniqueData;
    /// <summary>The basic (auto) technique entity.</summary>
    public EntityRef BasicTechnique;
    /// <summary>The definitive technique entity.</summary>
    public EntityRef DefinitiveTechnique;

    public void Initialize(Frame frame, EntityRef hero)
    {
        BasicTechnique = frame.Create(BasicTechniqueData);
        if (frame.TryGet<AutoTechnique>(BasicTechnique, out var basic)) basic.Value.Initialize(frame);

        DefinitiveTechnique = frame.Create(DefinitiveTechniqueData);
        if (frame.TryGet<DefinitiveTechnique>(DefinitiveTechnique, out var definitive)) definitive.Value.Initialize(frame, hero);
    }

    /// <summary>Destroys both techniques, even in the middle of a wind-up.</summary>
    public readonly void Dispose(Frame frame)
    {
        if (frame.TryGet<DefinitiveTechnique>(DefinitiveTechnique, out var definitive)) definitive.Value.Dispose(frame);
        frame.Destroy(BasicTechnique);
        frame.Destroy(DefinitiveTechnique);
    }

    public readonly bool IsDefinitiveTechniqueReady(Frame frame) =>
        frame.TryGet<DefinitiveTechnique>(DefinitiveTechnique, out var definitive) && definitive.Value.IsReady;

    /// <summary>Fires the definitive technique if it is ready.</summary>
    public readonly void TriggerDefinitiveTechnique(Frame frame, FPVector2 direction)
    {
        if (IsDefinitiveTechniqueReady(frame)) frame.Get<DefinitiveTechnique>(DefinitiveTechnique).Trigger(frame, direction);
    }
}
