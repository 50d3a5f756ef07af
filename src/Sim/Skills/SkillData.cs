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

    /// The last level goes on for ever.
    public SkillLevelData? AtLevel(int level) => levelData.SafeGet(level - 1);

    public bool CheckConditional(Frame frame, in SkillUse use) =>
        Find<SkillConditional>(frame, conditionalPath) is { } conditional
        && conditional.ValidateParameters(frame, use.Parameters)
        && conditional.IsMet(frame, use);

    /// Applies the skill if its condition holds now, and takes it back otherwise.
    public void Refresh(Frame frame, in SkillUse use)
    {
        if (Find<SkillApplicator>(frame, applicatorPath) is not { } applicator) return;

        ref var skill = ref frame.Get<Skill>(use.Skill);
        skill.IsActing = true;
        if (!CheckConditional(frame, use)) applicator.DeApply(frame, use);
        else if (applicator.ValidateParameters(frame, use.Parameters) && applicator.Apply(frame, use)) Announce(frame, use);
        skill.IsActing = false;
    }

    public void DisposeSkill(Frame frame, in SkillUse use) => Find<SkillApplicator>(frame, applicatorPath)?.Dispose(frame, use);

    static void Announce(Frame frame, in SkillUse use)
    {
        frame.Events.SkillApplied(use.Skill, use.Owner);

        var other = use.Parameters.Target == use.Owner ? use.Parameters.Source : use.Parameters.Target;
        if (other.IsValid) frame.Events.SkillAppliedTo(use.Skill, use.Owner, other);
    }

    T? Find<T>(Frame frame, string path) where T : Asset
    {
        if (!frame.StaticAssets.TryFind<T>(path, out var asset) && frame.IsVerified)
            Log.Error($"#Skills# {id} does nothing: there is no {typeof(T).Name} '{path}'.");
        return asset;
    }
}
