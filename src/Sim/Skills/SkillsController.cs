namespace Gorvash.Sim;

/// The skills an entity owns.
[FrameData(941)]
public partial struct SkillsController : IComponent
{
    /// Skill entities of the entity.
    [AllocatedOnAdd] public FrameList<EntityRef> Skills;

    public const string TemplatePath = "Resources/DB/Skills/TemplateSkill|EntityPrototype";

    static readonly AssetRef<EntityPrototype> Template = AssetRef<EntityPrototype>.Static(TemplatePath);

    /// Each skill is announced before the next is made. An empty id stands for no skill.
    public readonly void Initialize(Frame frame, EntityRef owner, ReadOnlySpan<QStringUtf8_27> skillIds)
    {
        foreach (var id in skillIds)
        {
            if (!id.IsEmpty) frame.Signals.OnCharacterSkillAddedFromSpawn(owner, AddNewSkill(frame, id, level: 1));
        }
    }

    /// A skill without data keeps its place in the list as the empty reference.
    public readonly EntityRef AddNewSkill(Frame frame, QStringUtf8_27 skillDataId, int level)
    {
        var skill = CreateAndConfigureSkill(frame, skillDataId, level);
        frame.Resolve(Skills).Add(skill);
        return skill;
    }

    static EntityRef CreateAndConfigureSkill(Frame frame, QStringUtf8_27 skillDataId, int level)
    {
        if (!frame.TryFindDynamic<SkillData>(skillDataId, out _))
        {
            Log.Error($"SkillData {skillDataId} not found on skill datas.");
            return EntityRef.None;
        }
        if (frame.Find(Template) is not { } template) return EntityRef.None;

        var entity = frame.Create(template);
        ref var skill = ref frame.GetOrAdd<Skill>(entity);
        skill.SkillDataId = skillDataId;
        skill.level = level;
        return entity;
    }
}
