using Gorvash.GameData;

namespace Gorvash.Match.Tests;

public class PredictionTests
{
    /// <summary>Fails if a rule leaves something out of a predicted tick without asking `MustWait`.</summary>
    [Fact]
    public void A_prediction_that_is_kept_is_the_one_that_a_new_start_would_give()
    {
        const int Lag = 8, Ticks = 5400;

        var content = MatchContent.BuiltIn;
        using var session = LocalMatch.Start(content, seed: 5, LocalMatch.Pilots(content, seed: 5), Lag);
        while (session.Verified.Number < Ticks)
        {
            session.Step();
            if (session.Verified.Number % 5 != 0) continue;

            var kept = session.Predicted.Checksum();
            session.Restore(session.Verified.Save());
            Assert.Equal((session.Verified.Number, kept), (session.Verified.Number, session.Predicted.Checksum()));
        }

        Assert.InRange(session.TicksRerun, 1, Ticks * Lag / 2);
    }
}
