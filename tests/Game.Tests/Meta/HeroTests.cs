using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Engine;
using Gorvash.Game.Tests.Backend;
using Gorvash.GameData;
using Gorvash.Sim;
using Newtonsoft.Json.Linq;

namespace Gorvash.Game.Tests.Meta;

/// <summary>The real client against the real server.</summary>
public sealed class HeroTests : IDisposable
{
    const string Game = """
        {
          "resources": {
            "gems": { "id": "gems", "initial": 100, "premium": true },
            "money": { "id": "money", "initial": 100, "premium_conversion_range": [1], "premium_conversion_value": [7] },
            "essence": { "id": "essence", "initial": 30, "conversions": "{\"money\":\"10\"}" },
            "dust": { "id": "dust", "conversions": "[", "premium_conversion_range": [1], "premium_conversion_value": [3] }
          },
          "gorvashCharacters": {
            "HERO_DIZ": { "id": "HERO_DIZ", "token_entity_id": "DIZ", "skill_tree_id": "TREE",
                          "default_skin": "PLAIN", "skins": ["PLAIN", "MOSSY", "GOLD"] },
            "BROKEN": { "id": "BROKEN", "token_entity_id": "NO_SUCH" },
            "LOCKED": { "id": "LOCKED", "token_entity_id": "OTHER", "skill_tree_id": "BARE", "resource_amount": 5 }
          },
          "stats": { "HERO_DIZ": { "id": "HERO_DIZ", "max_health": [200] }, "LOCKED": { "id": "LOCKED" }, "BROKEN": { "id": "BROKEN" } },
          "tokenEntities": {
            "DIZ": { "id": "DIZ", "level_up_tokens": [0, 0, 0], "level_up_resources": [["money"], ["essence", "money"], ["money"]],
                     "level_up_resources_amounts": [[0], [30, 60], [50]] },
            "OTHER": { "id": "OTHER", "level_up_tokens": [0, 0] }
          },
          "skins": {
            "PLAIN": { "id": "PLAIN" }, "MOSSY": { "id": "MOSSY", "unlocked_by_default": true }, "GOLD": { "id": "GOLD" },
            "ALIEN": { "id": "ALIEN", "unlocked_by_default": true },
            "CAPE": { "id": "CAPE", "character_id": "HERO_DIZ", "resource": "gems", "cost": 30 },
            "CROWN": { "id": "CROWN", "character_id": "HERO_DIZ", "resource": "gems", "cost": 101 },
            "EARLY": { "id": "EARLY", "character_id": "LOCKED", "resource": "gems", "cost": 20 },
            "EAGER": { "id": "EAGER", "character_id": "LOCKED", "resource": "gems", "cost": 10 }
          },
          "skillTrees": { "TREE": { "id": "TREE", "owner_id": "HERO_DIZ", "skill_nodes": ["ROOT", "TWIG"] }, "BARE": { "id": "BARE" } },
          "skillNodes": {
            "ROOT": { "id": "ROOT", "skill_id": "STOUT", "character_level": 1, "price": 12.9 },
            "TWIG": { "id": "TWIG", "skill_id": "MOODY", "character_level": 2, "parent_node": "ROOT" }
          },
          "skills": {
            "STOUT": { "id": "STOUT", "conditional": "AlwaysTrue", "applicator": "ApplyStatModifiers", "level_data_ids": ["BONUS"] },
            "MOODY": { "id": "MOODY", "conditional": "Sometimes", "applicator": "ApplyStatModifiers", "level_data_ids": ["BONUS"] }
          },
          "skillsLevelData": {
            "BONUS": { "id": "BONUS", "stat_effect_stat_type": ["MaxHealth", "MaxHealth", "MaxHealth"],
                       "stat_effect_operation": ["Multiply", "AddFlat", "AddPercentage"], "stat_effect_amount": [1.5, 20, 10],
                       "stat_effect_application": ["OneTime", "OneTime", "OneTime"], "stat_effect_duration": [0, 0, 0],
                       "stat_effect_is_stackable": [false, false, false], "stat_effect_max_stacks": [0, 0, 0] }
          }
        }
        """;

    readonly TestServer _server = new();
    readonly HeardAnalytics _analytics = [];
    readonly TestClient _client;

    public HeroTests()
    {
        _server.Start(new GameDataDocument(JObject.Parse(Game)));
        _client = TestClient.SignedIn(_server, adjust: _analytics.Into);
    }

    GorvashCharacterController Diz => _client.Resolve<GorvashCharacterSystem>().FindCharacterById("HERO_DIZ")!;

    CharacterUseCases UseCases => _client.Resolve<CharacterUseCases>();

    PlayerResourcesService Purse => _client.Resolve<PlayerResourcesService>();

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
    }

    [Theory]
    [InlineData("GONE")]
    [InlineData("LOCKED")]
    public void A_hero_that_cannot_be_built_is_left_out_and_a_stale_choice_is_repaired(string stored)
    {
        var selection = _client.Resolve<CharacterSelectedService>();
        _client.Resolve<Preferences>().Set(CharacterSelectedService.CHARACTER_SELECTED_KEY, stored);
        selection.SaveCharacterSelected("LOCKED");

        Assert.Equal(["HERO_DIZ", "LOCKED"], _client.Resolve<GorvashCharacterSystem>().GetCharacters().Select(hero => hero.Id));
        Assert.Equal([Diz, Diz], [selection.GetCharacterSelected(), selection.GetCharacterSelected()]);
        Assert.Single(_client.Log.Errors, line => line.Contains($"stored {stored}"));
    }

    [Fact]
    public void A_level_is_paid_whole_announced_and_kept()
    {
        List<string> heard = [];
        _client.Resolve<IMessageBus>().Subscribe<OnCharacterLevelUp>(levelUp => heard.Add($"{levelUp.HeroId} {Diz.Level}"));
        Assert.True(UseCases.IsUpgradeable(Diz));

        // After this, there are too few gems left to pay for the coins that are missing for the second level.
        while (Purse.GetAmount("gems") >= 7) Purse.ConvertPlayerResource("gems", "dust", 1);

        Assert.Equal(["ok DIZ", "no DIZ", "no OTHER"], [LevelUp("DIZ"), LevelUp("DIZ"), LevelUp("OTHER")]);
        Assert.Equal(["HERO_DIZ 2"], heard);
        Assert.Equal([("essence", 30f), ("money", 60f)], Spent("CharacterLevel"));

        _client.Restart();
        Assert.Equal((2, 40, false), (Diz.Level, Purse.GetAmount("money"), UseCases.IsUpgradeable(Diz)));
    }

    [Fact]
    public void A_level_bought_with_an_exchange_reports_the_gems_and_the_last_level_is_the_end()
    {
        LevelUp("DIZ");
        _analytics.Clear();
        _client.Resolve<MissingResourcesExchangeAnalyticsService>()
            .SaveResourcesExchangeData(Diz.GetPriceForLevel(2), eConversionResourceType.LEVEL_UP_CHARACTER);

        Assert.Equal(["ok DIZ", "no DIZ"], [LevelUp("DIZ"), LevelUp("DIZ")]);
        Assert.Equal([("money", 40f), ("gems", 7f)], Spent("CharacterLevel"));
        Assert.Equal((true, 0, 93), (Diz.IsAtMaxLevel, Purse.GetAmount("money"), Purse.GetAmount("gems")));

        // The last level has a price too, but there is no next level to buy.
        Purse.ConvertPlayerResource("gems", "money", 50);
        Assert.Equal((true, false), (UseCases.CanUpgradeCharacter("HERO_DIZ"), UseCases.IsUpgradeable(Diz)));
    }

    [Fact]
    public void Nodes_are_bought_once_and_in_order_and_standing_bonuses_show()
    {
        Assert.Equal($"no {SkillTreeCallErrorCodes.PARENT_NODE_NOT_UNLOCKED}", Unlock("TWIG"));
        Assert.Equal(["ok ROOT", $"no {SkillTreeCallErrorCodes.NODE_ALREADY_UNLOCKED}"], [Unlock("ROOT"), Unlock("ROOT")]);
        Assert.Equal((false, 88), (Diz.SkillTree.CanUnlockNode("TWIG"), Purse.GetAmount("money")));
        Assert.Equal($"no {SkillTreeCallErrorCodes.HOLLOWKIN_NOT_ENOUGH_LEVEL}", Unlock("TWIG"));

        LevelUp("DIZ");
        Assert.Equal((true, "ok TWIG"), (Diz.SkillTree.CanUnlockNode("TWIG"), Unlock("TWIG")));

        _client.Restart();
        Assert.Equal(["STOUT", "MOODY"], Diz.Loadout.SkillIds);
        Assert.Equal(330, Diz.GetStatValueWithModifiersByLevel(EStatType.MaxHealth, 1));
    }

    [Fact]
    public void A_skin_is_worn_at_once_and_refused_ones_give_way_to_the_last_that_was_not()
    {
        foreach (var skin in (string[])["MOSSY", "GOLD", "ALIEN"]) UseCases.SelectSkinForCharacter("HERO_DIZ", skin);
        Assert.Equal("ALIEN", Diz.Model.SelectedSkin);
        _client.Call<CallEcho>();
        Assert.Equal("MOSSY", Diz.Model.SelectedSkin);

        foreach (var skin in (string[])["GOLD", "ALIEN"]) UseCases.SelectSkinForCharacter("HERO_DIZ", skin);
        _client.Call<CallEcho>();
        Assert.Equal("MOSSY", Diz.Model.SelectedSkin);

        _client.Restart();
        Assert.Equal("MOSSY", Diz.Loadout.SkinId);
    }

    [Theory]
    [InlineData("CAPE", "EARLY")]
    [InlineData("EARLY", "CAPE")]
    public void A_skin_is_owned_at_once_and_a_refused_one_is_paid_back_once(string first, string second)
    {
        var skins = _client.Resolve<SkinSystem>();
        string[] wishes = ["GOLD", "CROWN", first, second, first];
        Assert.Equal([false, false, true, true, false], wishes.Select(id => skins.TryBuySkin(id)).ToList());
        Assert.Equal((50, true), (Purse.GetAmount("gems"), skins.IsUnlocked("EARLY")));

        _client.Call<CallEcho>();
        Assert.Equal((70, true, false), (Purse.GetAmount("gems"), skins.IsUnlocked("CAPE"), skins.IsUnlocked("EARLY")));
        Assert.Equal([("gems", 30f)], Spent("Skins"));
    }

    [Fact]
    public void Two_refused_skins_are_both_paid_back()
    {
        var skins = _client.Resolve<SkinSystem>();
        Assert.True(skins.TryBuySkin("EARLY") && skins.TryBuySkin("EAGER"));
        _client.Call<CallEcho>();
        Assert.Equal(100, Purse.GetAmount("gems"));
    }

    [Theory]
    [InlineData(OfferVisualTypes.Skin, int.MaxValue, false, true, true)]
    [InlineData(OfferVisualTypes.HeroAndSkin, int.MaxValue, false, false, true)]
    [InlineData(OfferVisualTypes.Skin, int.MaxValue, true, false, false)]
    [InlineData(OfferVisualTypes.Skin, 1, false, false, false)]
    public void Only_an_open_offer_counts_for_its_skin(string type, int end, bool isBought, bool setsPrice, bool canBeObtained)
    {
        _client.Resolve<GorvashGameDynamicModel>().Offers["OFFER"] = new()
        {
            EndTime = end, Purchased = isBought, SkinPrizes = { ["GOLD"] = 1 }, Parameters = { [OfferVisualTypes.Parameter] = type },
        };
        var sources = _client.Resolve<SkinObtainableService>();

        Assert.Equal(setsPrice, sources.IsInSomeOfferAlone("GOLD") is not null);
        Assert.Equal(canBeObtained, sources.CanBeObtained(_client.Resolve<SkinSystem>().FindSkinById("GOLD")!));
    }

    [Fact]
    public void Balances_stop_at_zero_and_are_announced_once_also_after_a_restart()
    {
        _client.Restart();
        List<OnPlayerResourceValueChanged> heard = [];
        _client.Resolve<IMessageBus>().Subscribe<OnPlayerResourceValueChanged>(heard.Add);

        Purse.SpentAmount("essence", 50);

        Assert.Equal([new("essence", 0)], heard);
        Assert.Equal(-1, Purse.GetAmount("pebbles"));
    }

    [Fact]
    public void Without_a_readable_rate_a_currency_is_worth_its_gems() => Assert.Equal(
        [70, 7, 3],
        ((string[])["essence", "money", "dust"]).Select(source => Purse.ConvertToResource(source, "money", 7)));

    IEnumerable<(string, float)> Spent(string context) =>
        _analytics.OfType<ResourceEvent>().Where(sent => sent.ItemType == context).Select(sent => (sent.ResourceType, sent.ResourceAmount));

    string LevelUp(string id) => Outcome((ok, no) => _client.Resolve<TokenEntitySystem>().LevelUp(id, ok, no));

    string Unlock(string node) => Outcome((ok, no) => UseCases.UnlockCharacterSkillNode("HERO_DIZ", node, ok, no));

    string Outcome(Action<Action<string>, Action<string>> ask)
    {
        string? outcome = null;
        ask(text => outcome = "ok " + text, text => outcome = "no " + text);
        _client.Until(() => outcome is not null);
        return outcome!;
    }
}
