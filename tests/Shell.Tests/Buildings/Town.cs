/*
 * Gives the tests built on it a small rule set with known amounts. The constructor loads the
 * resources, then the buildings whose costs name them, and last creates the hall; xUnit runs it
 * anew for each test, so a test starts from the same stock. Code and Stock read the live
 * controller and show the effect of the latest call.
 */
namespace Gorvash.Shell.Tests;

/// <summary>A finished main building, 100 wood, 50 gems and one builder. A gem buys ten wood or five seconds.</summary>
public abstract class Town
{
    protected Town()
    {
        // The rate is the same at both ends of a range: 1000 / 100 and 2000 / 200 wood, 10 / 2 and
        // 20 / 4 seconds.
        Rules.Resources.Init("""
            [
              { "id": "gems", "premium": true, "initial": 50 }, { "id": "builder", "initial": 1 },
              { "id": "wood", "initial": 100, "interpolate_conversion": true,
                "premium_conversion_range": [1000, 2000], "premium_conversion_value": [100, 200] },
              { "id": "time", "interpolate_conversion": true, "premium_conversion_range": [10, 20], "premium_conversion_value": [2, 4] }
            ]
            """);
        // Both costs of "twice" are in wood: either 60 fits into the 100 in stock, but their sum
        // of 120 does not.
        Rules.Init("""
            [
              { "id": "hall", "build_cost_1": [0, 0], "build_duration": [0, 0], "resource_produced": ["builder"], "resource_storage": [1] },
              { "id": "mill", "worker_required": "builder", "max_per_main_building_level": [2],
                "build_resource_1": ["wood", "wood", "wood"], "build_cost_1": [50, 25, 0], "build_duration": [10, 0, 20],
                "experience_reward": [3, 4, 5], "main_building_requeriment": [0, 0, 1] },
              { "id": "twice", "max_per_main_building_level": [1], "build_duration": [0],
                "build_resource_1": ["wood"], "build_cost_1": [60], "build_resource_2": ["wood"], "build_cost_2": [60] },
              { "id": "ruin", "max_per_main_building_level": [1], "build_cost_1": [0], "build_duration": [-1] },
              { "id": "barn", "resource_produced": ["wood", "wood"], "resource_production": [0, 0], "resource_storage": [100, 300] }
            ]
            """);
        Assert.True(Rules.Create("MAIN_BUILDING", "hall"));
    }

    private protected BuildingsController Rules { get; } = new();

    protected int Code => Rules.LastOperation.ErrorCode;

    protected (int Wood, int Gems, int Builders) Stock =>
        (Rules.Resources.Get("wood"), Rules.Resources.Get("gems"), Rules.Resources.Get("builder"));
}
