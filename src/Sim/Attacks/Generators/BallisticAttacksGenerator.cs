namespace Gorvash.Sim;

/// An attack that creates further attacks where it lands.
[FrameData(617)]
public partial struct BallisticAttacksGenerator : IComponent
{
    /// Altered states given to the attacks it creates.
    [AllocatedOnAdd] public FrameList<AlteredStateConfiguration> AlteredStateConfigurations;
    public AssetRef<BallisticAttackGeneratorData> GeneratorData;
    /// Id of the auto technique that created it, if any.
    public QStringUtf8_27 CreatorAutoTechniqueDataId;
    /// Id of the definitive technique that created it, if any.
    public QStringUtf8_27 CreatorDefinitiveTechniqueDataId;
}
