namespace Gorvash.Sim;

/// One relic held in an inventory.
[FrameData(887)]
public partial struct Relic : IComponent
{
    public const string TemplatePath = "Resources/DB/Relics/TemplateRelic|EntityPrototype";

    public static readonly AssetRef<EntityPrototype> Template = AssetRef<EntityPrototype>.Static(TemplatePath);

    /// Counted from 1.
    public ushort Level;
    /// Skill entities the relic grants.
    [AllocatedOnAdd] public FrameList<EntityRef> SkillRefs;
    /// Id of its relic data asset.
    public QStringUtf8_27 RelicDataId;

    public readonly RelicData? FindData(Frame frame) => frame.TryFindDynamic<RelicData>(RelicDataId, out var data) ? data : null;

    public readonly bool IsAtMaxLevel(Frame frame) => FindData(frame) is not { } data || Level >= data.maxLevel;

    public readonly int GetUpgradeCost(Frame frame) => FindData(frame)?.CostAt(Level) ?? 0;

    public readonly void CreateSkills(Frame frame, EntityRef hero)
    {
        foreach (var id in FindData(frame)?.skillDatasIds ?? [])
        {
            var skill = frame.GetOrAdd<SkillsController>(hero).AddNewSkill(frame, id, Level);
            frame.Resolve(SkillRefs).Add(skill);
        }
    }

    public void IncreaseLevel(Frame frame)
    {
        if (IsAtMaxLevel(frame)) return;

        Level++;
        foreach (var entity in frame.Resolve(SkillRefs))
        {
            if (frame.TryGet<Skill>(entity, out var skill)) skill.Value.level = Level;
        }
    }
}
