namespace Gorvash.Sim;

/// One skill of an entity at a level.
[FrameData(937)]
public partial struct Skill : IComponent
{
    /// Counted from 1.
    public int level;
    /// The skill's effect is under way. A skill never answers what it has caused itself, which could go on for ever.
    public bool IsActing;
    /// One bit for each trigger of its data, so that a signal passes over the others without a look-up.
    public long Triggers;
    public EntityRef Self;
    /// Id of its skill data asset.
    public QStringUtf8_27 SkillDataId;

    public readonly bool ListensTo(eSkillTrigger trigger) => !IsActing && (Triggers & BitOf(trigger)) != 0;

    public static long BitOf(eSkillTrigger trigger) => 1L << (int)trigger;
}
