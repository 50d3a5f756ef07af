/*
 * Fills a navigator's stats from the enemy data at path BAT and checks them against the common
 * limits. MaxSpeed 12 is cut to 9, while Defense 3 has no limit, so it stays 0 and is logged.
 */
using static Gorvash.Sim.EStatType;

namespace Gorvash.Sim.Tests;

public class NavigatorStatsTests
{
    [Fact]
    public void A_navigator_takes_the_stand_in_stats_within_the_limits_of_heroes()
    {
        var bat = new EnemyData
        {
            Path = "BAT",
            InitialStatValues = [new() { Type = MaxSpeed, InitialValue = 12 }, new() { Type = Defense, InitialValue = 3 }],
        };
        var common = new CharacterCommonData { Path = CharacterConstants.CHARACTER_COMMON_DATA };
        common.StatLimits[MaxSpeed] = new StatLimit { Type = MaxSpeed, Max = 9 };
        using var match = new TestMatch(new NavMeshNavigationSystem()) { DynamicAssets = [bat, common] };
        var walker = match.Frame.Create();

        // The navigator itself is not added to the frame; its stats are stored under the entity in
        // self.
        new NavMeshNavigator { self = walker }.InitStatsValues(match.Frame);

        Assert.Equal(9, match.Stat(walker, MaxSpeed));
        Assert.Equal(0, match.Stat(walker, Defense));
        Assert.Equal(["Type limit not found for stat Defense"], match.Logs);
    }
}
