using Gorvash.GameData;
using Gorvash.GameData.Tests;

namespace Gorvash.CheckData.Tests;

/// <summary>Each case takes something away in a copy of the game's own content.</summary>
public sealed class LookCheckerTests : IDisposable
{
    readonly ContentCopy _content = new("gamedata", "sim", "sounds", "texts", "pictures", "music");

    public void Dispose() => _content.Dispose();

    [Fact]
    public void No_creature_of_the_game_lacks_anything() => Assert.Empty(LookChecker.Check());

    [Fact]
    public void A_folder_may_be_named_from_where_one_stands() =>
        Assert.Empty(LookChecker.Check(Path.GetRelativePath(Environment.CurrentDirectory, ContentFolder.Root)));

    [Theory]
    [InlineData("texts/en/heroes/duzi.json", "HERO_DUZI_LORE")]
    [InlineData("texts/en/heroes/duzi.json", "TALENT_DUZI_DESC")]
    [InlineData("texts/en/heroes/duzi.json", "SKIN_DUZI_GRAMOPHONE_DESC")]
    [InlineData("texts/en/enemies/kiln.json", "FOE_COAL_NAME")]
    [InlineData("sounds/heroes/duzi.json", "SKIN_DUZI.Emote")]
    [InlineData("sounds/enemies/kiln.json", "Kiln.Death")]
    [InlineData("gamedata/heroRoads.json", "HERO_DUZI")]
    [InlineData("gamedata/bots.json", "HERO_DUZI")]
    [InlineData("gamedata/questGroups.json", "DAILY_WIN_1")]
    [InlineData("gamedata/seasonPass.json", "QUESTS_SPECIAL")]
    public void A_text_a_sound_or_a_place_that_is_missing_is_named_with_its_file(string file, string name)
    {
        _content.Replace(file, $"\"{name}\"", "\"MISLAID\"");

        var problem = Assert.Single(LookChecker.Check(_content.Root));
        Assert.Equal((file, name), (problem.File, problem.Record));
    }

    [Theory]
    [InlineData("gamedata/heroes/duzi.json", "\"passive_duzi\"", "\"passive_mole\"", "pictures/heroes/passive_mole.svg")]
    [InlineData("gamedata/heroes/duzi.json", "SKIN_DUZI_GRAMOPHONE\"", "SKIN_DUZI_DEFAULT_2\"", "src/Look/Toys/Skins")]
    [InlineData("sim/heroes/duzi.json", "\"View\": \"DUZI_EMBER\"", "\"View\": \"DUZI_MOLE\"",
        "src/MatchView/Attacks/Heroes/DuziAttacks.cs")]
    [InlineData("sim/enemies/kiln.json", "\"View\": \"KILN_COAL\"", "\"View\": \"KILN_MOLE\"", "src/Look/Toys/Foes/Kiln.cs")]
    public void A_new_name_needs_its_picture_or_its_look(string file, string old, string renamed, string home)
    {
        _content.Replace(file, old, renamed);

        Assert.Contains(LookChecker.Check(_content.Root), problem => problem.File == home);
    }

    [Fact]
    public void A_creature_without_a_record_is_named()
    {
        _content.Write("texts/en/enemies/mole.json", "{}");
        _content.Write("sounds/enemies/mole.json", "{}");

        Assert.Equal("gamedata/enemies/mole.json", Assert.Single(LookChecker.Check(_content.Root)).File);
    }

    [Fact]
    public void All_that_a_new_foe_lacks_is_named()
    {
        _content.Write("gamedata/enemies/mole.json", """{ "enemies": { "Mole": { "enemy_name": "Mole" } } }""");

        Assert.Equal(
            ["texts/en/enemies/mole.json", "gamedata/waves.json", "sounds/enemies/mole.json", "src/Look/Toys/Foes/Mole.cs"],
            LookChecker.Check(_content.Root).Select(problem => problem.File).Distinct());
    }

    [Fact]
    public void All_that_a_new_arena_lacks_is_named()
    {
        _content.Write("sim/maps/attic.json", """[{ "$type": "Map", "Path": "Maps/Attic" }]""");
        _content.Replace("gamedata/eloRanges.json", "\"Moonpond\"", "\"Attic\", \"Moonpond\"");

        Assert.Equal(
            ["src/MatchView/Stage/StageTemplates.cs", "texts/en/UI.match.json", "pictures/stages/stage_attic.svg"],
            LookChecker.Check(_content.Root).Select(problem => problem.File));
    }
}
