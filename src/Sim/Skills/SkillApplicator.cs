namespace Gorvash.Sim;

/// <summary>The effect of a skill. It keeps no state: whatever it creates has the skill as its creator, and is found by that.</summary>
[AssetKind(331)]
public abstract class SkillApplicator : Asset
{
    public const string Folder = "Resources/DB/Skills/Applicators/";

    public virtual SkillKeys Needs() => SkillKeys.None;

    /// <summary>Number of values that this class reads from a level's `applicatorValues`.</summary>
    public virtual int ValueCount() => 0;

    public bool ValidateParameters(Frame frame, in SkillParameters parameters)
    {
        var valid = parameters.Has(Needs());
        if (!valid && frame.IsVerified) Log.Error($"Invalid parameters passed to SkillApplicator {GetType().Name}");
        return valid;
    }

    /// <summary>
    /// Called when a trigger occurs and the condition holds, which can happen
    /// repeatedly. Returns true if the view should show the skill's effect.
    /// </summary>
    public abstract bool Apply(Frame frame, in SkillUse use);

    /// <summary>Called when a trigger occurs and the condition doesn't hold, even if `Apply` hasn't been called before.</summary>
    public virtual void DeApply(Frame frame, in SkillUse use) { }

    /// <summary>Called when the skill's owner leaves the match.</summary>
    public virtual void Dispose(Frame frame, in SkillUse use) { }
}

/// <summary>Changes nothing in the match, but the view shows the skill's effect. Useful for trying out a trigger and a condition.</summary>
public sealed class LogSkillApplicator : SkillApplicator
{
    public override bool Apply(Frame frame, in SkillUse use) => true;
}
