namespace Gorvash.Sim;

/// <summary>Base class for effects that add something to all of a hero's basic attacks from then on.</summary>
public abstract class BasicTechniqueSkillApplicator : SkillApplicator
{
    protected static bool TryGetTechnique(Frame frame, in SkillUse use, out Ref<AutoTechnique> technique)
    {
        technique = default;
        return frame.TryGet<CharacterTechniques>(use.Owner, out var techniques)
            && frame.TryGet(techniques.Value.BasicTechnique, out technique);
    }
}

public sealed class ApplyAlteredStateSkillApplicator : BasicTechniqueSkillApplicator
{
    public override bool Apply(Frame frame, in SkillUse use)
    {
        if (!TryGetTechnique(frame, use, out var technique)) return false;

        foreach (var state in use.Level.alteredStateConfigurations)
            technique.Value.AddAlteredStateConfiguration(frame, state.Type, state.Duration, use.Skill);
        return true;
    }

    public override void Dispose(Frame frame, in SkillUse use)
    {
        if (TryGetTechnique(frame, use, out var technique)) technique.Value.RemoveAlteredStates(frame, use.Skill);
    }
}

public sealed class ApplyAttackTypeSkillApplicator : BasicTechniqueSkillApplicator
{
    public override bool Apply(Frame frame, in SkillUse use)
    {
        if (!TryGetTechnique(frame, use, out var technique)) return false;

        foreach (var type in use.Level.applyAttackTypes) technique.Value.AddAttackType(frame, type, use.Skill);
        return true;
    }

    public override void DeApply(Frame frame, in SkillUse use)
    {
        if (TryGetTechnique(frame, use, out var technique)) technique.Value.RemoveAttackTypes(frame, use.Skill);
    }
}

/// <summary>Adds the level's effects to the hero's basic attacks, which apply them to the fighters that they hit.</summary>
public sealed class ApplyAttackStatEffectSkillApplicator : SkillApplicator
{
    public override bool Apply(Frame frame, in SkillUse use)
    {
        foreach (var effect in use.Level.statEffects) CharacterAttackEffects.AddStatEffect(frame, use.Owner, effect);
        foreach (var effect in use.Level.statusStatEffects) CharacterAttackEffects.AddStatusStatEffect(frame, use.Owner, effect);
        return true;
    }

    public override void Dispose(Frame frame, in SkillUse use)
    {
        foreach (var effect in use.Level.statEffects) CharacterAttackEffects.RemoveStatEffect(frame, use.Owner, effect);
        foreach (var effect in use.Level.statusStatEffects) CharacterAttackEffects.RemoveStatusStatEffect(frame, use.Owner, effect);
    }
}

/// <summary>Makes the touch of an enemy apply the level's altered states. An enemy's own body is its attack.</summary>
public sealed class EnemyApplyAlteredStateSkillApplicator : SkillApplicator
{
    public override bool Apply(Frame frame, in SkillUse use)
    {
        if (!frame.TryGet<Attack>(use.Owner, out var attack)) return false;

        attack.Value.SetAlteredStates(frame, use.Level.alteredStateConfigurations);
        return true;
    }

    public override void Dispose(Frame frame, in SkillUse use)
    {
        if (frame.TryGet<Attack>(use.Owner, out var attack)) attack.Value.SetAlteredStates(frame, []);
    }
}
