/*
 * Tests counters in the owner's `Statistics`, against a threshold or for every nth count. Both
 * conditions only read the counter, so the result depends on whether it was raised before the
 * skill is evaluated.
 */
namespace Gorvash.Sim;

/// <summary>Compares one of the owner's statistics with `ConditionalValue`.</summary>
public sealed class CheckStatisticWithComparisonOperatorSkillConditional : SkillConditional
{
    public enum eComparisonOperator { LesserThan, LesserEqualThan, Equal, BiggerThan, BiggerEqualThan }

    public eStatisticType statistic;
    public eComparisonOperator comparison;

    public override bool IsMet(Frame frame, in SkillUse use)
    {
        // Without the component even `LesserThan` fails, though a count of 0 might meet it.
        if (!frame.TryGet<Statistics>(use.Owner, out var statistics)) return false;

        FP counter = statistics.Value.Get(frame, statistic);
        return comparison switch
        {
            eComparisonOperator.LesserThan => counter < use.ConditionalValue,
            eComparisonOperator.LesserEqualThan => counter <= use.ConditionalValue,
            eComparisonOperator.Equal => counter == use.ConditionalValue,
            eComparisonOperator.BiggerThan => counter > use.ConditionalValue,
            eComparisonOperator.BiggerEqualThan => counter >= use.ConditionalValue,
            _ => false,
        };
    }
}

/// <summary>Met at every nth count of a statistic; `ConditionalValue` is n. For basic attacks, a stat of the owner can reduce n.</summary>
public sealed class CheckStatisticWithModuleSkillConditional : SkillConditional
{
    public eStatisticType statistic;

    public override bool IsMet(Frame frame, in SkillUse use)
    {
        if (!frame.TryGet<Statistics>(use.Owner, out var statistics)) return false;

        var divisor = use.ConditionalValue;
        // With n = 5, a stat of 2 gives 3. A stat of 4 or more gives 1, so every count is met.
        if (statistic is eStatisticType.BASIC_ATTACK_COUNT or eStatisticType.BASIC_ATTACK_HERO_COUNT)
            divisor = FPMath.Max(1, divisor - use.OwnerStat(frame, EStatType.ConditionalAutoAttackCounterSubstract));

        FP counter = statistics.Value.Get(frame, statistic);
        // A count of 0 leaves no remainder, so it's excluded. Both raw numbers have the same
        // scale, so fractions work: 2.5 is met at 5 and 10.
        return counter > 0 && divisor != 0 && counter.Raw % divisor.Raw == 0;
    }
}
