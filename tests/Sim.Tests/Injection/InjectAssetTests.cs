using System.Text;
using Gorvash.GameData;

namespace Gorvash.Sim.Tests;

public class InjectAssetTests
{
    /// <summary>Returns the parts of a large asset, about five. Its names are random numbers, since those hardly compress.</summary>
    static InjectAssetCommand[] Large(string path)
    {
        var dice = new Random(1);
        var asset = new Map
        {
            StaticColliders = [.. Enumerable.Range(0, 2500).Select(_ => new StaticCollider { Name = $"{dice.Next()}" })],
        };
        return AssetInjectionUtility.Parts(path, AssetInjectionUtility.SerializeAsset(asset));
    }

    static InjectAssetCommand[] Text(string text, string path = "Thing") =>
        AssetInjectionUtility.Parts(path, Encoding.UTF8.GetBytes(text));

    static byte[] HeroText(Action<CharacterData> change)
    {
        var hero = new CharacterData { Id = "HERO_DIZ" };
        hero.InitialStatValues.AddRange(Enum.GetValues<EStatType>().Select(stat => new InitialStatValue { Type = stat }));
        change(hero);
        return AssetInjectionUtility.SerializeAsset(hero);
    }

    static InjectAssetCommand[] Hero(Action<CharacterData> change, string path = "Player_1") =>
        AssetInjectionUtility.Parts(path, HeroText(change));

    static InjectAssetCommand Part(byte number, byte parts, int size) =>
        new() { Path = "Thing", PartNumber = number, Parts = parts, Data = size < 0 ? null : new byte[size] };

    [Fact]
    public void Players_send_side_by_side_and_a_first_part_starts_afresh()
    {
        using var match = new ArenaMatch();
        foreach (var part in Large("Abandoned")[..2].Concat(Large("First"))) match.Session.SendCommand(0, part);
        foreach (var part in Large("Second")) match.Session.SendCommand(1, part);

        match.Wait(seconds: 1);

        Assert.Equal(["Second", "First"], match.Frame.DynamicAssets.All.TakeLast(2).Select(asset => asset.Path));
        Assert.Equal(2500, match.Frame.DynamicAssets.Find<Map>("First")!.StaticColliders.Length);
        Assert.True(match.Frame.Parcel(0).IsEmpty);
        Assert.Empty(match.Logs);
    }

    static readonly Dictionary<string, InjectAssetCommand[]> Faulty = new()
    {
        ["no first part"] = [Part(2, 2, 10)],
        ["counted from zero"] = [Part(0, 0, 10)],
        ["a gap"] = [Part(1, 3, 4096), Part(3, 3, 10)],
        ["a part twice"] = [Part(1, 3, 4096), Part(2, 3, 4096), Part(2, 3, 4096)],
        ["another count"] = [Part(1, 3, 4096), Part(2, 2, 10)],
        ["another path"] = [Large("One")[0], Large("Two")[1]],
        ["a short part"] = [Part(1, 2, 4095)],
        ["a long part"] = [Part(1, 1, 4097)],
        ["no data"] = [Part(1, 1, -1)],
        ["no gzip"] = [Part(1, 1, 100)],
        ["no path"] = Text("""[{ "$type": "Map" }]""", path: ""),
        ["a bomb"] = Text(new string(' ', InjectAssetSystem.MaxUnpackedSize) + """[{ "$type": "Map" }]"""),
        ["no asset"] = Text("[]"),
        ["a foreign class"] = Text("""[{ "$type": "System.Diagnostics.Process, System" }]"""),
        ["a home-made skill"] = Text("""[{ "$type": "SkillData" }]"""),
        ["a prototype"] = Text("""[{ "$type": "EntityPrototype", "Components": { "PlayerLink": {} } }]"""),
        ["a graph behind a map"] = Text("""[{ "$type": "Map" }, { "$type": "HFSMRoot", "States": [{ "Name": "A" }] }]"""),
        ["a stat left out"] = Hero(hero => hero.InitialStatValues.RemoveAll(stat => stat.Type == EStatType.AutoAttackCooldown)),
        ["a stat that is none"] = Text(Encoding.UTF8.GetString(HeroText(hero => hero.InitialStatValues.Add(default)))
            .Replace("""None","InitialValue":0}]""", """AntiHeal, MaxHealth"}]""")),
        ["no stats"] = Text("""[{ "$type": "CharacterData", "Id": "HERO_DOVEDU", "InitialStatValues": null }]"""),
        ["skills without end"] = Hero(hero => hero.SkillTreeIds = [.. Enumerable.Repeat<QStringUtf8_27>("SKILL", 20_000)]),
        ["a foreign slot"] = Hero(_ => { }, path: "Player_2"),
        ["a taken path"] = Text("""[{ "$type": "Map" }]""", path: "CHARACTER_LIMITS"),
    };

    public static TheoryData<string> Faults => [.. Faulty.Keys];

    [Theory]
    [MemberData(nameof(Faults))]
    public void A_faulty_asset_is_dropped_with_a_log_line_and_the_player_can_still_join(string fault)
    {
        using var match = new ArenaMatch(players: 2);
        var assets = match.Frame.DynamicAssets;

        foreach (var part in Faulty[fault]) match.Send(0, part);

        Assert.Single(match.Logs);
        Assert.Same(assets, match.Frame.DynamicAssets);
        Assert.True(match.Frame.Parcel(0).IsEmpty);
        match.Join(0, 1);
        Assert.True(match.Frame.Global.AllPlayersReady);
    }

    [Fact]
    public void A_slot_gets_one_hero_even_after_its_defeat_and_only_so_many_assets()
    {
        using var match = ArenaMatch.Started();
        var before = match.Frame.DynamicAssets.All.Count;
        HealthSystem.EntityDefeated(match.Frame, match.Hero(0));

        match.Send(0, Hero(_ => { }, path: "Again")[0]);
        for (var i = 0; i < 30; i++) match.Send(0, Text("""[{ "$type": "Map" }]""", path: $"Spam{i}")[0]);

        Assert.Equal(3, match.Frame.Count<Character>());
        Assert.Equal(before + InjectAssetSystem.MaxAssetsPerPlayer - 2, match.Frame.DynamicAssets.All.Count);
    }

    [Fact]
    public void Refused_assets_count_too_so_that_nobody_keeps_all_clients_unpacking()
    {
        using var match = new ArenaMatch();

        for (var i = 0; i <= InjectAssetSystem.MaxAssetsPerPlayer; i++) match.Send(0, Text("[]")[0]);

        Assert.Contains("at most", match.Logs[^1]);
    }

    [Fact]
    public void A_hero_that_does_not_exist_does_not_stop_the_match_of_the_others()
    {
        using var match = new ArenaMatch(players: 3);
        match.Send(0, Hero(hero => hero.Id = "HERO_NOBODY")[0]);
        match.Send(0, new Game_PlayerReady { PlayerIndex = 0 });
        match.Join(1, 2);

        match.Wait(seconds: 11);

        Assert.True(match.HasStarted);
    }
}
