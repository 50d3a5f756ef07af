using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Robot.Tests;

/// <summary>Causes faults on purpose, to check that the robot finds them.</summary>
public sealed class WatchdogTests
{
    [Fact]
    public void Each_kind_of_fault_is_reported_with_what_led_to_it()
    {
        var report = Walk(async player =>
        {
            var (tree, client) = (player.Machine.Tree, player.Machine.Client);
            tree.Main.Root.After(0, () => throw new InvalidOperationException("Sabotage"));
            player.User.Resources["gems"].Value += 7;
            tree.Add(new Node("Wall") { new Canvas(layer: 99), new PointerShield() });
            await player.Wait(11);

            client.Resolve<ServerTrouble>().Report(4, "UI_CONNECTION_ERROR_TITLE");
            await player.Press("Play", seconds: 1);
        });

        Assert.False(report.Ok);
        Assert.Equal("Nothing can be pressed on MainMenu.", Assert.Single(report.Stuck).What);
        Assert.Matches(@"^gems: the client has \d+, the server \d+$", Assert.Single(report.BalancesDiffer).What);
        Assert.Equal(["Sabotage", "An error popup says", "in vain for 'Play'"], report.Errors.Select(error => error.What),
            (expected, error) => error.Contains(expected));
        Assert.Contains(report.Errors[0].After, action => action.StartsWith("p1 start the game"));
    }

    [Theory]
    [InlineData(8, true)]
    [InlineData(4, false)]
    public void Only_the_player_whose_line_was_cut_has_reason_to_complain(float seconds, bool isExcuse)
    {
        var journey = new Improvised(async player =>
        {
            var other = player.Machine.World.AddMachine();
            other.Start();
            player.Machine.Cable.IsCut = true;
            await player.Wait(seconds);
            player.Machine.Cable.IsCut = false;

            foreach (var machine in new[] { player.Machine, other })
            {
                using var log = machine.CaptureLog();
                Log.Error($"{machine.Name} got no answer from the server");
            }
        });
        var report = Outing.Run(new Options { Journey = journey });

        string[] errors = isExcuse ? ["p2"] : ["p1", "p2"];
        Assert.Equal(errors, report.Errors.Select(error => error.What[..2]));
    }

    [Fact]
    public void A_blow_excuses_only_what_it_can_have_caused()
    {
        string[] faults =
        [
            "#Matchmaking# The match cannot be set up: System.InvalidOperationException: No floor.",
            "#Dialog# The target SHOP can't be pressed, and was passed over.",
            "ClaimSeasonPassRewardCall failed with code: 31797",
        ];
        var report = Walk(async player =>
        {
            player.Machine.Cable.IsCut = true;
            await player.Wait(8);
            player.Machine.Cable.IsCut = false;

            using var log = player.Machine.CaptureLog();
            foreach (var line in faults.Append("#Matchmaking# Time out preparing match")) Log.Error(line);
        });

        Assert.Equal(faults, report.Errors.Select(error => error.What));
    }

    [Fact]
    public void A_player_scrolls_to_a_button_and_types_into_a_field()
    {
        var field = new InputField(Look.Theme.Sentence, Colour.White, 8) { Text = "old" };
        var rows = new Node("Rows", Place.Top(Place.Hug)) { new VerticalLayout() };
        var pressed = new List<int>();
        foreach (var number in Enumerable.Range(0, 40))
        {
            var row = rows.Add(new Node("Row", Place.Item(400, 100)) { new Label(Look.Theme.Label, $"Row {number}") });
            row.Add(new Button()).Clicked += () => pressed.Add(number);
        }

        var report = Walk(async player =>
        {
            player.Machine.Tree.Add(new Node("Form") {
                new Canvas(layer: 99),
                new Node("List", Place.Centre(400, 500)) { new ScrollView(Axis.Vertical, rows), new Clipping(), rows },
                new Node("Name", Place.TopLeft(400, 100)) { field },
            });
            await player.Press("Row 31");
            await player.Press("row 2");
            await player.Fill("Form/Name", "new");
        });

        Assert.True(report.Ok, report.Text());
        Assert.Equal([31, 2], pressed);
        Assert.Equal("new", field.Text);
    }

    [Fact]
    public void Days_pass_for_server_and_clients_alike()
    {
        var report = Walk(async player =>
        {
            var before = ServerTime(player);
            await new[] { player }.ComeBackAfter(TimeSpan.FromDays(3));
            player.Expect((ServerTime(player) - before).Days == 3, "three days to have passed");
        });

        Assert.True(report.Ok, report.Text());
    }

    [Fact]
    public void Several_players_act_in_turn_on_the_one_thread()
    {
        var turns = new List<(int Thread, string Name)>();
        var journey = new Improvised(async player =>
        {
            for (var step = 0; step < 20; step++)
            {
                await player.Machine.World.NextStep;
                lock (turns) turns.Add((Environment.CurrentManagedThreadId, player.Machine.Name));
            }
        });

        var report = Outing.Run(new Options { Journey = journey, Clients = 3 });

        Assert.True(report.Ok, report.Text());
        Assert.All(turns, turn => Assert.Equal(Environment.CurrentManagedThreadId, turn.Thread));
        Assert.All(turns.Chunk(3), round => Assert.Equal(["p1", "p2", "p3"], round.Select(turn => turn.Name).Order()));
    }

    static DateTime ServerTime(Player player) => player.Machine.Client.Resolve<ServerTimeController>().GetServerTime();

    static Report Walk(Func<Player, Task> steps) => Outing.Run(new Options { Journey = new Improvised(steps) });
}
