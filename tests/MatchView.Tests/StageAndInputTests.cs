using System.Numerics;
using Autofac;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.MatchView.Tests;

public sealed class StageAndInputTests
{
    [Theory]
    [InlineData(50, 7, "B")]
    [InlineData(50, 0, "A")]
    [InlineData(50, -1, "C")]
    [InlineData(50, int.MinValue, "B")]
    [InlineData(150, 7, StageTemplates.DefaultId)]
    [InlineData(9999, 7, "Z")]
    public void The_rating_picks_the_stages_and_the_seed_one_of_them(int elo, int seed, string expected)
    {
        var data = new GorvashGameStaticModel();
        data.eloRanges["low"] = new() { max_elo = 99, available_stages = ["A", "B", "C"] };
        data.eloRanges["bare"] = new() { min_elo = 100, max_elo = 199, available_stages = [] };
        data.eloRanges["top"] = new() { min_elo = 200, max_elo = 299, available_stages = ["Z"] };

        Assert.Equal(expected, new StageSelectorService(new MatchRoom { AverageElo = elo, Seed = seed }, data).GetAvailableStageId());
    }

    [Fact]
    public void A_second_stage_replaces_the_first()
    {
        using var tree = new NodeTree(install: builder => builder.RegisterModule(new EngineModule(ContentFolder.Root)));
        var loader = new StageLoader(new StageTemplates());
        loader.SetContext(tree.Main);

        loader.LoadStage(StageTemplates.DefaultId);
        loader.LoadStage(StageTemplates.DefaultId);

        Assert.Same(loader.InstanceInScene, Assert.Single(tree.Main.Root.Children));
    }

    [Fact]
    public void Inverse_control_turns_the_input_round_and_the_last_aim_outlasts_the_thumb()
    {
        var aim = new Stick { Value = Vector2.UnitX, IsPointerDown = true };
        var input = new LocalInput(new Stick { Value = Vector2.UnitY }, aim) { InverseControl = true };

        var aimed = input.PollInput();
        Assert.Equal((91, 25, true),
            (aimed.EncodedMovementDirection, aimed.EncodedDefinitiveActionMagnitude, aimed.DefinitiveActionButton.IsDown));
        Assert.Equal(-1, aimed.DefinitiveActionDirection.X.ToFloat(), 0.01f);

        aim.Value = Vector2.Zero;
        Assert.Equal(0, input.PollInput().EncodedDefinitiveActionDirection);
        Assert.Equal(-Vector2.UnitX, input.LastValidDefinitiveDirection);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    [InlineData(0, -1)]
    [InlineData(-1, 0)]
    public void Straight_stays_straight_for_moving_and_aiming(float x, float y)
    {
        var stick = new Stick { Value = new Vector2(x, y) };

        var sent = new LocalInput(stick, stick).PollInput();

        Assert.All([sent.MovementDirection, sent.DefinitiveActionDirection],
            direction => Assert.InRange(Vector2.Distance(stick.Value, direction.ToVector2()), 0, 0.01f));
    }

    sealed class Stick : IStick
    {
        public Vector2 Value { get; set; }
        public bool IsPointerDown { get; set; }
    }
}
