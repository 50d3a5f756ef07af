namespace Gorvash.Sim;

/// One skill of an entity at a level.
[FrameData(937)]
public partial struct Skill : IComponent
{
    public int level;
    /// The owning entity.
    public EntityRef Self;
    /// Id of its skill data asset.
    public QStringUtf8_27 SkillDataId;
}
