namespace Gorvash.Sim.Tests;

public class AllocationTests
{
    [Fact]
    public void Wounds_shields_and_altered_states_leave_no_garbage()
    {
        var burn = new BurnAlteredStateData
        {
            Path = "ALTERED_BURN",
            statModifiers = [new StatEffect { StatType = EStatType.MaxSpeed, Operation = EOperation.Multiply, Amount = FP.Half }],
            statusStatModifiers = [StatusStatsHelper.OneTime(EStatusStatType.Health, EOperation.SubtractFlat, 1)],
        };
        using var match = new TestMatch(
            new StatisticsSystem(), new StatsSystem(), new StatusStatsSystem(), new AlteredStatesSystem(), new ShieldSystem(),
            new HealthSystem())
        {
            DynamicAssets = [burn],
            RecordsEvents = false,
        };
        var frame = match.Frame;
        var fighter = match.Fighter((EStatType.MaxShieldCount, 1));
        frame.GetOrAdd<Shield>(fighter).Initialize(frame, fighter);

        long Round()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            AlteredStatesHelper.Apply(frame, fighter, fighter, fighter, [new() { Type = eAlteredStateType.Burn, Duration = FP.Half }]);
            AlteredStatesHelper.CheckCanAttack(frame, fighter);
            ShieldHelpers.RemoveOne(frame, fighter);
            match.Tick(40);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }

        Round();

        Assert.Equal(0, Round());
        Assert.Equal(98, match.HealthOf(fighter));
    }
}
