/*
 * Checks how a session steps, predicts, verifies and deals with bad input. Most tests start two
 * sessions with different lags or step sizes, run them to the same verified tick with ChecksumAt,
 * and expect equal checksums. That works because Tally folds the inputs and commands into the
 * frame, so a turn that is lost or played in the wrong tick changes the result. The last test uses
 * a session whose turns are never confirmed.
 */
namespace Gorvash.Lockstep.Tests;

public class SessionTests
{
    sealed class Counting : IPilot
    {
        /// <summary>
        /// Depends on the frame's number alone, so a tick that is run again gets the same input.
        /// Frame 3 gives 21 % 5 = 1.
        /// </summary>
        public uint Steer(Frame frame, PlayerRef player) => (uint)frame.Number * 7 % 5;
    }

    /// <summary>Folds everything that the players do into one number.</summary>
    sealed class Tally : SystemBase, ISignalOnPlayerDisconnected
    {
        public override void Tick(Frame frame)
        {
            ref var globals = ref frame.Globals<ToyGlobals>();
            // Without the factor, two turns that changed places would leave the same total.
            for (int slot = 0; slot < frame.PlayerCount; slot++)
                globals.Total = globals.Total * 31 + globals.Inputs[slot] + ((frame.CommandOf(slot) as Say)?.Text?.Length ?? 0);
        }

        /// <summary>
        /// Turns the signal into an event, so that a test can count how often it is delivered.
        /// </summary>
        public void OnPlayerDisconnected(Frame frame, PlayerRef player) => frame.Events.Raise(new Verdict(player));
    }

    static Toy Tallying() => new() { Systems = () => [new PresenceSystem(), new Tally()] };

    /// <summary>
    /// Slot 0 is the local player and slot 1 is steered by the pilot. The input is the number of
    /// the poll, so the tick that it was polled for can be read from it.
    /// </summary>
    static LocalSession Start(Toy toy, int lag)
    {
        uint polls = 0;
        return new LocalSession(toy.NewContext(), [0], [null, new Counting()], lag) { PollInput = _ => ++polls, IsWatched = true };
    }

    /// <summary>
    /// Steps forward only. The tests also call it just to run a session up to a tick.
    /// </summary>
    static ulong ChecksumAt(Session session, int tick)
    {
        while (session.Verified.Number < tick) session.Step();
        return session.Verified.Checksum();
    }

    [Fact]
    public void With_a_lag_own_input_shows_at_once_and_the_verified_match_is_the_same()
    {
        using var toy = Tallying();
        using LocalSession plain = Start(toy, 0), lagging = Start(toy, 6);
        foreach (var session in new[] { plain, lagging })
        {
            session.SendCommand(0, new Say { Text = "one" });
            session.SendCommand(0, new Say { Text = "three" });
            session.SendPlayerData(0, [4]);
        }

        Assert.Equal(ChecksumAt(plain, 200), ChecksumAt(lagging, 200));
        Assert.Equal((206, 205), (lagging.Predicted.Number, lagging.PreviousPredicted.Number));
        Assert.Equal((200, 199), (plain.Predicted.Number, plain.PreviousPredicted.Number));
        Assert.Equal(206, lagging.Predicted.Globals<ToyGlobals>().Inputs[0]);
        // The lagging session first takes 6 steps that only predict. Each of the next 200 verifies
        // one tick, runs 5 predicted ticks again and adds a new one.
        Assert.Equal((0, 200 * 5), (plain.TicksRerun, lagging.TicksRerun));
        Assert.Equal(1, lagging.Predicted.PlayerData(0)!.ActorId);
    }

    [Fact]
    public void The_clock_loses_no_time_and_does_not_jump_after_a_hitch()
    {
        using var toy = Tallying();
        using var session = Start(toy, 0);

        for (int i = 0; i < 1000; i++) session.Update(TimeSpan.FromMilliseconds(7));
        // 7 seconds at 60 ticks a second. Rounding each 7 ms on its own would drift away from 420.
        Assert.Equal(420, session.Verified.Number);

        session.Update(TimeSpan.FromSeconds(30) + TimeSpan.FromMilliseconds(25));
        // The hitch is worth 1801.5 ticks. Only 10 are run and the rest is dropped, but the half
        // tick stays in Alpha.
        Assert.Equal((430, FP.Half), (session.Verified.Number, session.Alpha));
    }

    /// <summary>
    /// Each command comes with a part of the reason that must be logged. The last one is well
    /// formed and is refused for what it says.
    /// </summary>
    public static TheoryData<byte[], string> BadCommands => new()
    {
        { Encode("hello")[..^2], "cut short" },
        { [.. Encode("hello"), 0], "too long" },
        { new byte[100_000], "too long" },
        { [200, 0], "unknown" },
        { [0], "unknown" },
        { [1, 2, 0, 0xFE, 1], "UTF-8" },
        { Encode("forbidden"), "it is forbidden" },
    };

    static byte[] Encode(string text) => new CommandCodec([typeof(Say)]).Encode(new Say { Text = text });

    /// <summary>
    /// The troubled session has a lag, so ticks are run again after prediction, and the bad command
    /// must still be logged only once.
    /// </summary>
    [Theory]
    [MemberData(nameof(BadCommands))]
    public void A_bad_command_costs_one_log_line_and_nothing_else(byte[] bytes, string reason)
    {
        using var toy = Tallying();
        using LocalSession clean = Start(toy, 0), troubled = Start(toy, 5);

        troubled.SendCommand(0, bytes);

        Assert.Equal(ChecksumAt(clean, 30), ChecksumAt(troubled, 30));
        Assert.Contains(reason, Assert.Single(toy.Logged));
    }

    [Fact]
    public void A_player_who_leaves_is_reported_once()
    {
        using var toy = Tallying();
        // With a lag the tick of leaving is predicted before it is verified, and the event may not
        // come from both.
        using var session = Start(toy, 4);
        var left = new List<int>();
        session.Events.Subscribe<Verdict>(verdict => left.Add(verdict.Value));

        ChecksumAt(session, 10);
        session.Leave(1);
        ChecksumAt(session, 30);

        Assert.Equal([1], left);
        Assert.Equal((true, false), (session.Verified.IsConnected(0), session.Verified.IsConnected(1)));
    }

    [Fact]
    public void A_step_may_be_longer_than_prediction_reaches()
    {
        using var toy = Tallying();
        using LocalSession single = Start(toy, 3), atOnce = Start(toy, 3);

        // Of the 203 ticks the last 3 are only predicted, so 200 are verified, as in the session
        // that takes one step at a time.
        atOnce.Step(203);

        Assert.Equal((200, ChecksumAt(single, 200)), (atOnce.Verified.Number, atOnce.Verified.Checksum()));
    }

    [Fact]
    public void Player_data_that_is_too_long_is_refused()
    {
        using var toy = Tallying();
        using var session = Start(toy, 0);

        // One byte over the limit. The session goes on, and the player simply has no data.
        session.SendPlayerData(0, new byte[BitStream.DefaultCapacity + 1]);
        session.Step();

        Assert.Null(session.Verified.PlayerData(0));
        Assert.Contains("too long", Assert.Single(toy.Logged));
    }

    /// <summary>
    /// Gives its own player an empty turn at every tick but never confirms one, so nothing can be
    /// verified.
    /// </summary>
    sealed class Unanswered(FrameContext context) : Session(context, [0])
    {
        protected override Turn Play(int tick, PlayerRef player) => new(true);
        protected override bool TryConfirm(int tick, Span<Turn> turns) => false;
        protected override int ActorIdOf(PlayerRef player) => 1;
    }

    [Fact]
    public void Without_confirmations_the_match_waits()
    {
        using var toy = Tallying();
        using var session = new Unanswered(toy.NewContext());
        // The call must return even though it cannot do 500 steps: prediction stops at its bound.
        session.Step(500);
        Assert.Equal((0, Session.MaxPrediction), (session.Verified.Number, session.Predicted.Number));
        // Only slot 0 is local here, and commands can be sent for local players only.
        Assert.Throws<ArgumentException>(() => session.SendCommand(1, new Say()));
    }
}
