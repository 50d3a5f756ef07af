namespace Gorvash.Sim;

/// A passive rule: when one of the triggers happens to the owner and the conditional holds, the applicator acts.
[AssetKind(347)]
public sealed class SkillData : Asset
{
    public string id = "";
    public List<eSkillTrigger> triggers = [];
    /// Level 1 first.
    public List<SkillLevelData> levelData = [];
    public string applicatorPath = "";
    public string conditionalPath = "";
}
