using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.Debug.Tests;

public sealed class SkillHacksTests
{
    readonly GorvashGameStaticModel _game = GorvashGameStaticModel.From(GameDataDocument.Assemble());
    readonly Texts _texts = new(new ContentFiles(ContentFolder.Root));
    readonly SkillHacks _hacks;

    public SkillHacksTests() => _hacks = new SkillHacks(_game, new(_game, _texts), new(_game, _texts));

    [Fact]
    public void One_description_is_logged_as_an_error_with_its_numbers()
    {
        using var log = Log.Capture();
        _hacks.RelicId = "RELIC_026";
        _hacks.RelicLevel = 1;
        _hacks.SkillId = "PASSIVE_ZUVOD";

        _hacks.TestRelicLocalization();
        _hacks.TestSkillLocalization();

        Assert.Collection(log.Errors, relic => Assert.StartsWith("Both ripen: <b>", relic), skill => Assert.Contains("%</b>", skill));
    }

    [Fact]
    public void Every_level_of_every_relic_is_logged_and_none_is_a_problem()
    {
        using var log = Log.Capture();

        _hacks.TestAllRelicsLocalization();

        Assert.Equal(_game.AllRelics.Sum(relic => relic.MaxLevel), log.Lines.Count);
        Assert.Empty(log.Problems);
    }

    [Fact]
    public void Of_all_skills_only_one_that_a_screen_describes_and_that_has_no_text_is_a_problem()
    {
        using var log = Log.Capture();
        _hacks.TestAllSkillsLocalization();
        Assert.Empty(log.Problems);

        _game.skills["PASSIVE_ZUVOD"].id = "PASSIVE_NOBODY";
        _game.skills.Add("PASSIVE_NOBODY", _game.skills["PASSIVE_ZUVOD"]);
        _hacks.TestAllSkillsLocalization();

        Assert.All(log.Errors, error => Assert.Contains("'PASSIVE_NOBODY_DESC'", error));
        Assert.NotEmpty(log.Errors);
        Assert.Contains(log.Lines, line => line.Contains("<b>"));
    }
}
