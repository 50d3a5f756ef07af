namespace Gorvash.Sim.Tests;

public class ScheduleTests
{
    sealed class Listener : SignalSystem, ISignalOnScheduledSignal
    {
        public List<(int Tick, string Signal)> Heard { get; } = [];

        public void OnScheduledSignal(Frame frame, QStringUtf8_27 scheduledSignal) => Heard.Add((frame.Number, scheduledSignal));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_entry_is_due_once_at_its_second(bool verified)
    {
        var listener = new Listener();
        using var match = new TestMatch(new MatchTimerSystem(), listener)
        {
            DynamicAssets =
                [new ScheduleData { Path = "a", Time = 1, Signal = "A" }, new ScheduleData { Path = "b", Time = 1, Signal = "B" }],
        };
        var clock = match.Frame.Create(TestMatch.Prototype("Clock", """
            { MatchTimer: { timer: { TimeLeft: 3 } }, ScheduleManager: { ScheduleIds: ['a', 'unknown', 'b'] } }
            """));

        match.Tick(200, verified);

        Assert.Equal([(61, "A"), (61, "B")], listener.Heard);
        Assert.Equal(1, match.Frame.Resolve(match.Frame.Get<ScheduleManager>(clock).ScheduleIds).Count);
    }
}
