namespace Gorvash.Sim;

/// What a skill does. It keeps no state: all that it makes has the skill as its creator, and is found again by that.
[AssetKind(331)]
public abstract class SkillApplicator : Asset
{
    public const string Folder = "Resources/DB/Skills/Applicators/";

    public virtual SkillKeys Needs() => SkillKeys.None;

    /// How many of a level's applicator values it reads.
    public virtual int ValueCount() => 0;

    public bool ValidateParameters(Frame frame, in SkillParameters parameters)
    {
        var valid = parameters.Has(Needs());
        if (!valid && frame.IsVerified) Log.Error($"Invalid parameters passed to SkillApplicator {GetType().Name}");
        return valid;
    }

    /// The trigger came and the condition holds, perhaps once more. True if that had an effect for the view to show.
    public abstract bool Apply(Frame frame, in SkillUse use);

    /// The trigger came and the condition does not hold. There may have been no `Apply` before.
    public virtual void DeApply(Frame frame, in SkillUse use) { }

    /// The owner is leaving the match.
    public virtual void Dispose(Frame frame, in SkillUse use) { }
}

/// Changes nothing. It lets one try out a trigger and a condition by the skill's effect in the view.
public sealed class LogSkillApplicator : SkillApplicator
{
    public override bool Apply(Frame frame, in SkillUse use) => true;
}
