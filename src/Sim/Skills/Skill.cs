namespace Gorvash.Sim;

/// <summary>One skill of an entity at a level.</summary>
[FrameData(937)]
public partial struct Skill : IComponent
{
    /// <summary>Counted from 1.</summary>
    public int level;
    /// <summary>
    /// The skill's effect is running. Until it ends, the skill ignores all triggers, so that it can't trigger itself for ever.
    /// </summary>
    public bool IsActing;
    /// <summary>
    /// One bit for each trigger in the skill's data. Signals skip a skill without looking up that data if their bit isn't set.
    /// </summary>
    public long Triggers;
    public EntityRef Self;
    /// <summary>Id of its skill data asset.</summary>
    public QStringUtf8_27 SkillDataId;

    public readonly bool ListensTo(eSkillTrigger trigger) => !IsActing && (Triggers & BitOf(trigger)) != 0;

    public static long BitOf(eSkillTrigger trigger) => 1L << (int)trigger;
}

/// <summary>The skills an entity owns.</summary>
[FrameData(941)]
public partial struct SkillsController : IComponent
{
    public const string TemplatePath = "Resources/DB/Skills/TemplateSkill|EntityPrototype";

    static readonly AssetRef<EntityPrototype> Template = AssetRef<EntityPrototype>.Static(TemplatePath);

    /// <summary>Skill entities, in the order in which they are evaluated.</summary>
    [AllocatedOnAdd] public FrameList<EntityRef> Skills;

    /// <summary>Creates the skills, and raises a signal for each before the next is created. Empty ids are skipped.</summary>
    public readonly void Initialize(Frame frame, EntityRef owner, ReadOnlySpan<QStringUtf8_27> skillIds)
    {
        foreach (var id in skillIds)
        {
            if (!id.IsEmpty) frame.Signals.OnCharacterSkillAddedFromSpawn(owner, AddNewSkill(frame, id, level: 1));
        }
    }

    /// <summary>Creates a skill and adds it to the list. If the id has no data, adds and returns `EntityRef.None`.</summary>
    public readonly EntityRef AddNewSkill(Frame frame, QStringUtf8_27 skillDataId, int level)
    {
        var skill = CreateAndConfigureSkill(frame, skillDataId, level);
        frame.Resolve(Skills).Add(skill);
        return skill;
    }

    /// <summary>Destroys the skills, together with the auras and attack generators that they created.</summary>
    public readonly void Dispose(Frame frame, EntityRef owner)
    {
        var skills = frame.Snapshot(Skills);
        frame.Resolve(Skills).Clear();

        foreach (var skill in skills)
        {
            if (SkillUse.Of(frame, skill, owner) is { } use) use.Data.DisposeSkill(frame, use);
            frame.Destroy(skill);
        }
    }

    static EntityRef CreateAndConfigureSkill(Frame frame, QStringUtf8_27 skillDataId, int level)
    {
        if (!frame.TryFindDynamic<SkillData>(skillDataId, out var data))
        {
            Log.Error($"SkillData {skillDataId} not found on skill datas.");
            return EntityRef.None;
        }

        if (frame.Find(Template) is not { } template) return EntityRef.None;

        var entity = frame.Create(template);
        ref var skill = ref frame.GetOrAdd<Skill>(entity);
        skill.SkillDataId = skillDataId;
        skill.level = level;
        foreach (var trigger in data.triggers) skill.Triggers |= Skill.BitOf(trigger);
        return entity;
    }
}
