/*
 * Builds a bot on each waiting node in turn and records the ticks at which its pathfinder becomes
 * active, which is when it has picked a target. Botify links the blackboard values before
 * Initialize starts the behaviour, and only then does the match tick.
 */
namespace Gorvash.Sim.Tests;

public class BotWaitingTests
{
    const string Find = """{ "$type": "FindNewTarget" }""", Wait = """{ "$type": "WaitMovementFinished" }""";
    /// <summary>
    /// Two waits in a row outlast the threshold of 0.1, so a new decision at tick 8 shows that the
    /// threshold cut the walk short.
    /// </summary>
    const string LongWalk = $$"""{ "$type": "BTSequence", "Children": [{{Find}}, {{Wait}}, {{Wait}}] }""";

    /// <summary>A tick is slightly shorter than 1/60 of a second, so 0.1 seconds take seven ticks.</summary>
    [Theory]
    [InlineData($$"""{ "$type": "RandomWaitDecorator", "Child": {{Find}} }""", new[] { 8, 16 })]
    [InlineData($$"""{ "$type": "BTSequence", "Children": [{{Find}}, {{Wait}}] }""", new[] { 1, 8, 15 })]
    [InlineData($$"""{ "$type": "CheckMovementTimeThreshold", "Child": {{LongWalk}} }""", new[] { 1, 8, 15 })]
    public void The_waiting_nodes_take_their_times_from_the_blackboard(string node, int[] expected)
    {
        var assets = MatchRules.Assets.Deserialize($$"""
            [{ "$type": "BTRoot", "Path": "Tree", "Node": {{node}} },
             { "$type": "AIBlackboardInitializer", "Path": "Temper",
               "Values": { "MinRandomWaitTime": 0.1, "MaxRandomWaitTime": 0.1, "movementTimeThreshold": 0.1 } }]
            """);
        using var match = new TestMatch(new BotsSystem()) { StaticAssets = [.. assets] };
        var (frame, bot) = (match.Frame, match.Fighter());
        frame.Add(match.Fighter(), new Enemy());
        frame.Add(bot, new BotBehaviour { btRoot = AssetRef<BTRoot>.Static("Tree") });
        CharacterBotCreatorHelper.Botify(frame, bot, new BotData
        {
            PathfindingType = ePathfindingType.CLOSEST_ENEMY,
            Temper = AssetRef<AIBlackboardInitializer>.Static("Temper"),
        });
        frame.Get<BotBehaviour>(bot).Initialize(frame, bot);

        var decisions = new List<int>();
        while (frame.Number < 20)
        {
            match.Tick();
            if (frame.Get<NavMeshPathfinder>(bot).IsActive) decisions.Add(frame.Number);
            // Stopping the pathfinder ends the walk, and it makes the next active state a new
            // decision and not the old one seen again.
            frame.Get<NavMeshPathfinder>(bot).Stop();
        }

        Assert.Equal(expected, decisions);
    }
}
