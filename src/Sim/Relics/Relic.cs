namespace Gorvash.Sim;

/// One relic held in an inventory.
[FrameData(887)]
public partial struct Relic : IComponent
{
    public ushort Level;
    /// Skill entities the relic grants.
    [AllocatedOnAdd] public FrameList<EntityRef> SkillRefs;
    /// Id of its relic data asset.
    public QStringUtf8_27 RelicDataId;
}
