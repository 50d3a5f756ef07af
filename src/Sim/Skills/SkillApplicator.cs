namespace Gorvash.Sim;

/// <summary>What a skill does. It keeps no state: all that it makes has the skill as its creator, and is found again by that.</summary>
[AssetKind(331)]
public abstract class SkillApplicator : Asset
{
    public const string Folder = "Resources/DB/Skills/Applicators/";

    public virtual SkillKeys Needs() => SkillKeys.None;

    /// <summary>How many of a level's applicator values it reads.</summary>
    public virtual int ValueCount() => 0;

    public bool ValidateParameters(Frame frame, in SkillParameters parameters)
    {
        var valid = parameters.Has(Needs());
        if (!valid && frame.IsVerified) Log.Error($"Invalid parameters passed to SkillApplicator {GetType().Name}");
        return valid;
    }

    /// <summary>The trigger came and the condition holds, perhaps once more. True if that had an effect for the view to show.</summary>
    public abstract bool Apply(Frame frame, in SkillUse use);

    /// <summary>The trigger came and the condition does not hold. There may have been no `Apply` before.</summary>
    public virtual void DeApply(Frame frame, in SkillUse use) { }

    /// <summary>The owner is leaving the match.</summary>
    public virtual void Dispose(Frame frame, in SkillUse use) { }
}

/// <summary>Changes nothing. It lets one try out a trigger and a condition by the skill's effect in the view.</summary>
public sealed class LogSkillApplicator : SkillApplicator
{
    public override bool Apply(Frame frame, in SkillUse use) => true;
}
