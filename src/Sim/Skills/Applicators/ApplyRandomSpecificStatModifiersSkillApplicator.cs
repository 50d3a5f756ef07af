namespace Gorvash.Sim;

/// <summary>Improves two random stats of four and worsens the others; draws again at each level. Health scales with its maximum.</summary>
public sealed class ApplyRandomSpecificStatModifiersSkillApplicator : SkillApplicator
{
    const int Increase = 0, Decrease = 1;

    static readonly EStatType[] Types = [EStatType.MaxHealth, EStatType.AutoAttackDamage, EStatType.MaxSpeed, EStatType.AutoAttackCooldown];

    public override int ValueCount() => 2;

    public override bool Apply(Frame frame, in SkillUse use)
    {
        if (use.LevelNumber > 1) Undo(frame, use with { LevelNumber = use.LevelNumber - 1 });

        RNGHelper.FindTwoRandoms(frame, 0, Types.Length, out var first, out var second);
        for (var i = 0; i < Types.Length; i++)
        {
            var improves = i == first || i == second;
            // A cooldown improves by getting shorter.
            var grows = improves != (Types[i] == EStatType.AutoAttackCooldown);
            use.AddModifier(frame, new StatEffect
            {
                Application = EStatModifierApplication.Permanent,
                StatType = Types[i],
                Operation = EOperation.Multiply,
                Amount = use.Value(grows ? Increase : Decrease),
            });
        }

        ScaleHealth(frame, use, MaxHealthFactor(frame, use));
        return true;
    }

    public override void DeApply(Frame frame, in SkillUse use)
    {
        foreach (var type in Types) use.RemoveModifier(frame, type);
    }

    /// <summary>
    /// Takes back the changes of the previous level. Health is reduced before
    /// its maximum and raised after it, so that the maximum never cuts it off.
    /// </summary>
    void Undo(Frame frame, in SkillUse previous)
    {
        var factor = MaxHealthFactor(frame, previous);
        if (factor > 1) ScaleHealth(frame, previous, 1 / factor);
        DeApply(frame, previous);
        if (factor > 0 && factor <= 1) ScaleHealth(frame, previous, 1 / factor);
    }

    static FP MaxHealthFactor(Frame frame, in SkillUse use) =>
        StatsHelper.HasStatEffectFromCreator(frame, use.Owner, use.Skill, EStatType.MaxHealth).AmountToApply;

    static void ScaleHealth(Frame frame, in SkillUse use, FP factor) =>
        use.AddModifier(frame, StatusStatsHelper.OneTime(EStatusStatType.Health, EOperation.Multiply, factor));
}

public static class RNGHelper
{
    const int MaxTries = 10;

    /// <summary>Two different numbers. Both lie in the range as long as it holds at least two.</summary>
    public static void FindTwoRandoms(Frame frame, int minInclusive, int maxExclusive, out int random1, out int random2)
    {
        random1 = frame.RNG.Next(minInclusive, maxExclusive);
        for (var tries = 0; tries < MaxTries; tries++)
        {
            random2 = frame.RNG.Next(minInclusive, maxExclusive);
            if (random2 != random1) return;
        }

        random2 = random1 + 1 == maxExclusive ? minInclusive : random1 + 1;
        if (frame.IsVerified)
            Log.Warn($"Failed generating a second different random value. First random {random1}, forcing second random to {random2}.");
    }
}
