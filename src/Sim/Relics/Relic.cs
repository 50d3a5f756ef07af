namespace Gorvash.Sim;

/// <summary>One relic held in an inventory.</summary>
[FrameData(887)]
public partial struct Relic : IComponent
{
    public const string TemplatePath = "Resources/DB/Relics/TemplateRelic|EntityPrototype";

    public static readonly AssetRef<EntityPrototype> Template = AssetRef<EntityPrototype>.Static(TemplatePath);

    /// <summary>Counted from 1.</summary>
    public ushort Level;
    /// <summary>Skill entities the relic grants.</summary>
    [AllocatedOnAdd] public FrameList<EntityRef> SkillRefs;
    /// <summary>Id of its relic data asset.</summary>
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

/// <summary>One kind of relic: the skills that it gives, its prices, and when the shop may offer it.</summary>
[AssetKind(293)]
public sealed class RelicData : Asset
{
    public string id = "";
    public QStringUtf8_27[] skillDatasIds = [];
    /// <summary>In souls: first the price of the relic, then that of each upgrade.</summary>
    public int[] costByLevel = [];
    public eRelicRarity rarity;
    public int maxLevel;
    /// <summary>All of these must be owned first.</summary>
    public QStringUtf8_27[] neededRelics = [];
    /// <summary>If there are any, one of these must be owned first, and `neededRelics` does not count.</summary>
    public QStringUtf8_27[] anyNeededRelics = [];
    /// <summary>None of these may be owned.</summary>
    public QStringUtf8_27[] bannedRelics = [];
    public int minEloNeeded;
    /// <summary>Heroes that are offered this relic even if they don't own the needed ones.</summary>
    public QStringUtf8_27[] unlockedByHeroes = [];

    /// <summary>Price in souls of the upgrade from this level to the next. At 0, the price of the relic itself.</summary>
    public int CostAt(int level) => costByLevel.SafeGet(level);
}

/// <summary>How rare a relic is.</summary>
public enum eRelicRarity
{
    COMMON = 0,
    RARE = 1,
    EPIC = 2,
    LEGENDARY = 3,
    UNIQUE = 4,
}
