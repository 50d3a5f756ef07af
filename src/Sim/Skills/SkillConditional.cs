namespace Gorvash.Sim;

/// <summary>The condition under which a skill acts. It is evaluated anew for each trigger, sometimes more than once.</summary>
[AssetKind(337)]
public abstract class SkillConditional : Asset
{
    public const string Folder = "Resources/DB/Skills/Conditionals/";

    public virtual SkillKeys Needs() => SkillKeys.None;

    public bool ValidateParameters(Frame frame, in SkillParameters parameters)
    {
        var valid = parameters.Has(Needs());
        if (!valid && frame.IsVerified) Log.Error($"Invalid parameters passed to SkillConditional {GetType().Name}");
        return valid;
    }

    public abstract bool IsMet(Frame frame, in SkillUse use);
}

public sealed class AlwaysTrueSkillConditional : SkillConditional
{
    public override bool IsMet(Frame frame, in SkillUse use) => true;
}

/// <summary>Met at random. `ConditionalValue` is the chance, from 0 to 1.</summary>
public sealed class CheckRandomSkillConditional : SkillConditional
{
    public override bool IsMet(Frame frame, in SkillUse use) => frame.RNG.Next() < use.ConditionalValue;
}
