using System.Text.RegularExpressions;
using Gorvash.GameData;
using Gorvash.GameData.Tests;

namespace Gorvash.CheckData.Tests;

/// <summary>Each case misspells something in a copy of the game's own content. The game itself would go on without it.</summary>
public sealed class MisspellingTests : IDisposable
{
    readonly ContentCopy _content = new();

    public void Dispose() => _content.Dispose();

    [Theory]
    [InlineData("graphs/party/room.json", "SWITCHED \"", "SWITCHED\"", "Did you mean \"RELAY / MASTER_CLIENT_SWITCHED \"?")]
    [InlineData("graphs/party/room.json", "\"RELAY / LEFT_ROOM\": \"Lost\"", "\"RELAY / LEFT_ROM\": \"Lost\"", "\"RELAY / LEFT_ROOM\"?")]
    [InlineData("graphs/party/room.json", "\"ALL BACK\": \"Gathered\"", "\"ALL BACK\": \"Gatherd\"", "\"Gathered\"?")]
    [InlineData("graphs/party/room.json", "FindRoom\", \"errorEvent\": \"ERROR", "FindRoom\", \"errorEvent\": \"EROR", "\"ERROR\"?")]
    [InlineData("graphs/party/room.json", "\"Admission\"", "\"Admision\"", "\"Admission\"?")]
    [InlineData("graphs/party/room.json", "\"stage\": \"Leaving\"", "\"stage\": \"Leavng\"", "\"Leaving\"?")]
    [InlineData("graphs/party/room.json", "\"Gathered\": { \"stage\": \"InRoom\", ", "\"Gathered\": { ", "Use one of")]
    [InlineData("graphs/multiplayer.json", "\"SimStartFlag\"", "\"SimStartFlg\"", "no Boolean variable 'SimStartFlag'")]
    [InlineData("graphs/demo/main.json", "\"AnimateHorizontal\"", "\"AnimateHorizontl\"", "\"AnimateHorizontal\"?")]
    [InlineData("graphs/demo/shell-tour.json", "OnTouchHandled", "OnTouchHandeld", "\"OnTouchHandled\"?")]
    [InlineData("graphs/multiplayer.json", "MULTIPLAYER / CANCEL", "MULTIPLAYER / CANCLE", "MULTIPLAYER / CANCEL MATCHMAKING\"?")]
    [InlineData("graphs/tutorials/TUTORIAL_GAMEPLAY.json", "WelcomeMenu_closed", "WelcomMenu_closed", "\"WelcomeMenu_closed\"?")]
    [InlineData("graphs/tutorials/TUTORIAL_GORVASH_PASS.json", "SeasonPassMenu", "SeasonPasMenu", "\"SeasonPassMenu\"?")]
    [InlineData("graphs/tutorials/TUTORIAL_HERO_ROAD.json", "\"NEXT_HERO\"", "\"NEXT_HREO\"", "\"NEXT_HERO\"?")]
    [InlineData("graphs/tutorials/TUTORIAL_SHOP.json", "shop/door", "shop/dor", "\"dialogs/tutorials/shop/door.txt\"?")]
    [InlineData("graphs/tutorials/TUTORIAL_ESENCE.json", "TUTORIAL_HERO_ROAD", "TUTORIAL_HERO_RAOD", "\"TUTORIAL_HERO_ROAD\"?")]
    [InlineData("dialogs/tutorials/shop/door.txt", "ShopMenu_opened", "ShopMenu_open", "\"ShopMenu_opened\"?")]
    [InlineData("dialogs/tutorials/shop/door.txt", "CLICK SHOP", "CLICK SHPO", "\"SHOP\"?")]
    [InlineData("dialogs/tutorials/shop/door.txt", "[VEZEVIR]", "[VEZEVRI]", "\"VEZEVIR\"?")]
    [InlineData("dialogs/tutorials/shop/door.txt", "{TUTORIAL_LOCK", "{TUTORIAL_LOOK", "\"TUTORIAL_LOCK\"?")]
    [InlineData("dialogs/tutorials/shop/door.txt", "SHOP_BUTTON_SHOW", "SHOP_BUTON_SHOW", "\"SHOP_BUTTON_SHOW\"?")]
    [InlineData("sim/maps/nursery.json", "TUTORIAL_FIRST_RING", "TUTORIAL_FIRST_RIGN", "\"TUTORIAL_FIRST_RING\"?")]
    [InlineData("sim/maps/nursery.json", "Door Switch 1", "Door Swich 1", "\"Door Swich 1\"?")]
    [InlineData("sim/maps/nursery.json", "Maps/Nursery", "Maps/Nursrey", "\"Maps/Nursrey\"?")]
    [InlineData("sim/maps/pieces.json", "SHOP_DEFAULT", "SHOP_DEFALT", "\"SHOP_DEFAULT\"?")]
    [InlineData("sim/maps/pieces.json", "\"View\": \"Hedge\"", "\"View\": \"Hegde\"", "\"Hedge\"?")]
    [InlineData("sim/boosters.json", "\"View\": \"Teacup\"", "\"View\": \"Teacpu\"", "\"Teacup\"?")]
    [InlineData("sim/modes.json", "GameModeSettingsData", "GameModeSetingsData", "GameModeSetingsData\"?")]
    [InlineData("sim/heroes.json", "DB/MovementConstants", "DB/MovementConstant", "MovementConstant\"?")]
    [InlineData("sim/skills.json", "TemplateRelic", "TemplateRelik", "TemplateRelik|EntityPrototype\"?")]
    [InlineData("sim/heroes/diz.json", "\"View\": \"AUTO_DIZ\"", "\"View\": \"AUTO_DZI\"", "\"AUTO_DIZ\"?")]
    [InlineData("gamedata/heroRoads.json", "\"road_0\"", "\"road0\"", "\"road0\"?")]
    [InlineData("gamedata/gorvashCharactersSettings.json", "\"DEFAULT\"", "\"DEFALT\"", "\"DEFALT\"?")]
    [InlineData("gamedata/resources.json", "{\\\"money\\\"", "{\\\"mony\\\"", "\"money\"?")]
    [InlineData("gamedata/enemies/mite.json", "\"icon\": \"Mite\"", "\"icon\": \"Mitte\"", "\"Mite\"?")]
    [InlineData("gamedata/news.json", "\"icon_moon\"", "\"icon_mon\"", "\"icon_moon\"?")]
    [InlineData("gamedata/heroes/diz.json", "\"SKILL_STRUT\"", "\"SKILL_STRUTT\"", "\"SKILL_STRUT\"?")]
    [InlineData("gamedata/heroes/diz.json", "\"UI_STAT_LONG\"", "\"UI_STAT_LNOG\"", "\"UI_STAT_LONG\"?")]
    [InlineData("sim/skills.json", "\"View\": \"SKILL_BURST\"", "\"View\": \"SKILL_BRST\"", "\"SKILL_BURST\"?")]
    [InlineData("sim/maps/courtyard.json", "\"Layer\": \"Static\"", "\"Layer\": \"Statik\"", "\"Static\"?")]
    [InlineData("sim/heroes/zodo.json", "\"Bullets\"", "\"Bulets\"", "\"Bullets\"?")]
    [InlineData("sim/enemies/mite.json", "\"View\": \"Mite\"", "\"View\": \"Mitte\"", "\"Mite\"?")]
    [InlineData("sim/enemies/mite.json", "\"Enemies/Enemy\"", "\"Enemies/Enmy\"", "\"Enemies/Enemy\"?")]
    [InlineData("sim/heroes.json", "\"Radius\"", "\"Raduis\"", "\"Radius\"?")]
    [InlineData("sim/bots.json", "\"BTSequence\"", "\"BTSequnce\"", "\"BTSequence\"?")]
    [InlineData("sim/bots.json", "\"Children\"", "\"Childern\"", "\"Children\"?")]
    [InlineData("sounds/ui.json", "\"sine\"", "\"sin\"", "\"Sine\"?")]
    [InlineData("sounds/ui.json", "\"hertz\"", "\"herz\"", "\"Hertz\"?")]
    [InlineData("pictures/icons/icon_moon.svg", "</svg>", "", "not closed")]
    [InlineData("shell/gamedata/questGroups.json", "\"RICH_TOWN\"", "\"RICH_TWON\"", "\"RICH_TOWN\"?")]
    [InlineData("shell/server.json", "\"character\":", "\"character\"", "Can't read")]
    [InlineData("music/playlists.json", "\"lanterns\"", "\"lantern\"", "\"lanterns\"?")]
    [InlineData("music/contexts.json", "\"MAIN_MENU\"", "\"MAIN_MNEU\"", "\"MAIN_MNEU\"?")]
    [InlineData("sounds/rewards.json", "\"SkinUnlocked\"", "\"SkinUnloked\"", "\"SkinUnloked\"?")]
    [InlineData("sounds/arenas/moonpond.json", "\"Moonpond.Frog\"", "\"Moonpond.Forg\"", "\"Moonpond.Forg\"?")]
    [InlineData("texts/en/UI.match.json", "UI_STAGE_KILNYARD_NAME", "UI_STAGE_KILNYRAD_NAME", "\"UI_STAGE_KILNYRAD_NAME\"?")]
    [InlineData("texts/en/RELICS.json", "RELIC_001_NAME", "RELIC_001_NMAE", "\"RELIC_001_NMAE\"?")]
    [InlineData("texts/en/RELICS.json", "{SKILL:0,STAT_VALUE_PERC:0} harder", "{SKILL:0,STAT_VALUE_PRC:0} harder", "STAT_VALUE_PRC")]
    [InlineData("texts/en/UI.match.json", "\"Phase {0}\"", "\"Phase {1}\"", "no {0}")]
    [InlineData("texts/en/UI.tips.json", "<key=W>", "<kye=W>", "\"key\"?")]
    [InlineData("texts/en/UI.tips.json", "\"UI_TIP_16\"", "\"UI_GET_READY\": \"\", \"UI_TIP_16\"", "texts/en/UI.match.json has this text")]
    [InlineData("texts/tags.json", "\"currency_coin\"", "\"currency_coni\"", "\"currency_coin\"?")]
    [InlineData("texts/tags.json", "\"money\"", "\"mony\"", "\"mony\"?")]
    [InlineData("texts/tags.json", "#FFB43D", "#FFB43", "no colour")]
    [InlineData("texts/en/QUESTS.json", "\"PLAY_ANY_DESC\"", "\"PLAY_AYN_DESC\"", "\"PLAY_AYN_DESC\"?")]
    [InlineData("texts/en/UI.tips.json", "\"UI_TIP_16\"", "\"UI_TIP_15\"", "'UI_TIP_15' already exists")]
    [InlineData("graphs/party/room.json", "\"Recreating\": {", "\"Creating\": {", "'Creating' already exists")]
    [InlineData("dialogs/tutorials/essence.txt", "{FILTER NONE}", "{FILTER NON}", "\"NONE\"?")]
    public void A_misspelt_name_is_named_with_its_file(string file, string name, string misspelt, string hint)
    {
        _content.Replace(file, name, misspelt);

        var problems = ContentChecker.Check(_content.Root);
        Assert.NotEmpty(problems);
        Assert.All(problems, problem => Assert.Equal(file, problem.File));
        Assert.Contains(problems, problem => problem.Message.Contains(hint));
    }

    [Fact]
    public void The_games_own_content_has_no_problems() => Assert.Empty(ContentChecker.Check());

    [Fact]
    public void No_text_names_the_keys_to_walk_as_only_an_English_keyboard_does() => Assert.DoesNotContain(
        Directory.EnumerateFiles(Path.Combine(ContentFolder.Root, "texts"), "*.json", SearchOption.AllDirectories),
        file => Regex.IsMatch(File.ReadAllText(file), @"\bW\W{0,3}A\W{0,3}S\b"));

    [Fact]
    public void A_new_relic_needs_its_texts_and_its_picture()
    {
        _content.Replace("gamedata/relics.json", "\"RELIC_001\": {", """
            "RELIC_900": { "rarity": "COMMON", "max_level": 1, "cost_by_level": [30], "skills": ["RELIC_SKILL_001"] },
            "RELIC_001": {
            """);

        Assert.Equal(
            ["RELIC_900_NAME", "RELIC_900_LVL_0_DESC", "RELIC_900"],
            LookChecker.Check(_content.Root).Select(problem => problem.Record));
    }
}
