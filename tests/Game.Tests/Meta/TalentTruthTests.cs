using System.Globalization;
using System.Text.RegularExpressions;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.MatchView;
using Gorvash.Sim;

namespace Gorvash.Game.Tests.Meta;

/// <summary>
/// Compares the figures in the talents' texts with what the talents do to a hero, for those that are always active. `RelicTruthTests` does
/// the same for relics.
/// </summary>
public sealed partial class TalentTruthTests
{
    static readonly MatchContent Content = MatchContent.BuiltIn;
    static readonly SkillLocalizationService Descriptions = new(Content.Data, new Texts(new ContentFiles(ContentFolder.Root)));

    public static TheoryData<string> Heroes => [.. Content.HeroIds];

    [Theory]
    [MemberData(nameof(Heroes))]
    public void A_hero_changes_by_what_the_text_says(string heroId)
    {
        using var session = LocalMatch.Start(Content, seed: 1, [new Seat("Bram", heroId)]);
        while (!PlayerLink.HeroOf(session.Verified, 0).IsValid) session.Step();
        var (frame, hero) = (session.Verified, PlayerLink.HeroOf(session.Verified, 0));

        foreach (var id in HeroLoadout.SkillsUpTo(Content.Data, heroId, level: 10))
        {
            var talent = Content.Data.GetSkillStaticModel(id)!;
            if (talent.Triggers is not [eSkillTrigger.SIGNAL_INITIALIZE] || talent.LevelData[0].StatEffects is not [var effect]) continue;

            var before = Value(effect.StatType);
            SkillsSystem.Start(frame, hero, frame.Get<SkillsController>(hero).AddNewSkill(frame, id, level: 1));
            var change = MathF.Abs(Value(effect.StatType) - before);

            var text = Descriptions.GetSkillDescription(id);
            var figure = Figure().Match(text);
            var said = float.Parse(figure.Groups["number"].Value, CultureInfo.CurrentCulture);
            var done = effect.Operation == EOperation.Multiply ? 100 * change / before
                : figure.Groups["percent"].Success ? 100 * change
                : change;
            Assert.True(MathF.Abs(done - said) < .02f + said * .01f, $"{effect.StatType} changes by {done:0.##}, but \"{text}\"");
        }

        float Value(EStatType stat) => StatsHelper.GetCurrentValueOrZero(frame, hero, stat).ToFloat();
    }

    [GeneratedRegex(@"<b>(?<number>[0-9.,]+)(?<percent>%)?</b>")]
    private static partial Regex Figure();
}
