namespace Gorvash.Sim;

/// <summary>An attack that creates further attacks where it lands.</summary>
[FrameData(617)]
public partial struct BallisticAttacksGenerator : IComponent
{
    /// <summary>Not used. The created attacks get the altered states of the technique.</summary>
    [AllocatedOnAdd] public FrameList<AlteredStateConfiguration> AlteredStateConfigurations;
    public AssetRef<BallisticAttackGeneratorData> GeneratorData;
    /// <summary>Id of the auto technique that created it, if any.</summary>
    public QStringUtf8_27 CreatorAutoTechniqueDataId;
    /// <summary>Id of the definitive technique that created it, if any.</summary>
    public QStringUtf8_27 CreatorDefinitiveTechniqueDataId;
}

/// <summary>Creates the blasts and auras that a shell (a ballistic attack) releases where it lands.</summary>
[AssetKind(157)]
public abstract class BallisticAttackGeneratorData : Asset
{
    public AssetRef<EntityPrototype>[] AttacksToGenerate = [];

    /// <summary>Creates the attacks that the shell releases: none if it has no technique's id.</summary>
    public void Generate(Frame frame, EntityRef shell)
    {
        ref var generator = ref frame.Get<BallisticAttacksGenerator>(shell);
        var id = generator.CreatorAutoTechniqueDataId.IsEmpty
            ? generator.CreatorDefinitiveTechniqueDataId
            : generator.CreatorAutoTechniqueDataId;
        if (id.IsEmpty || frame.FindDynamic<Asset>(id) is not IBallisticTechnique technique) return;

        var shellAttack = frame.Get<Attack>(shell);
        var baseConfiguration = technique.GetBaseConfiguration(frame, shellAttack.Source);
        var baseTTL = technique.GetBaseTTL(frame, shellAttack.Source);
        foreach (var prototype in AttacksToGenerate)
        {
            var attackEntity = frame.CreateFor(shellAttack.Source, prototype);
            var kind = frame.TryGet<Attack>(attackEntity, out var attack) ? frame.Find(attack.Value.AttackData) : null;
            if (kind is AuraAttackData) CreateAura(frame, attackEntity, shell, shellAttack, baseConfiguration, baseTTL);
            else if (kind is AreaMeleeAttackData) CreateArea(frame, attackEntity, shell, shellAttack, baseConfiguration);
        }
    }

    protected abstract void CreateArea(Frame frame, EntityRef attackEntity, EntityRef shell, in Attack shellAttack,
        in AttackConfiguration baseConfiguration);

    protected abstract void CreateAura(Frame frame, EntityRef attackEntity, EntityRef shell, in Attack shellAttack,
        in AttackConfiguration baseConfiguration, FP baseTTL);
}

/// <summary>The data of a technique that fires shells. The attacks that a shell releases take their values from here.</summary>
public interface IBallisticTechnique
{
    AttackConfiguration GetBaseConfiguration(Frame frame, EntityRef source);

    /// <summary>Returns how long a released aura lasts, in seconds.</summary>
    FP GetBaseTTL(Frame frame, EntityRef source);
}
