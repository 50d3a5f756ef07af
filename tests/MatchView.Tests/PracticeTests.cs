using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView.Tests;

public sealed class PracticeTests
{
    [Fact]
    public void Foes_leave_a_chill_where_they_fall()
    {
        var content = MatchContent.BuiltIn;
        var rules = new PracticeRules(MatchContent.Competitive(seed: 3));
        using var session = LocalMatch.Start(content, rules, LocalMatch.Pilots(content, seed: 3));

        while (!IsAnybodyChilled(session.Verified))
        {
            Assert.InRange(session.Verified.Number, 0, 60 * Frame.TicksPerSecond);
            session.Step(10);
        }
    }

    /// <summary>Returns whether any hero is chilled. The first league's own foes never do that.</summary>
    static bool IsAnybodyChilled(Frame frame)
    {
        foreach (var hero in frame.With<Character, AlteredStatesController>())
            if (frame.Get<AlteredStatesController>(hero).IsAlteredStateActive(frame, eAlteredStateType.Cold)) return true;
        return false;
    }
}
