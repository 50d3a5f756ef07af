namespace Gorvash.GameData.Tests;

public sealed class DocumentTests : IDisposable
{
    readonly DirectoryInfo _content = Directory.CreateTempSubdirectory("gorvash-content");

    public void Dispose() => _content.Delete(recursive: true);

    GameDataDocument Assemble(string skins)
    {
        Write("skins.json", skins);
        return GameDataDocument.Assemble(_content.FullName);
    }

    void Write(string file, string text)
    {
        var path = Path.Combine(_content.FullName, "gamedata", file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    static GorvashGameStaticModel Model(string tables)
    {
        var model = new GorvashGameStaticModel();
        model.Load($"{{\"gameData\":{{{tables}}}}}");
        return model;
    }

    [Fact]
    public void Files_become_one_text_that_only_their_data_changes()
    {
        var document = Assemble("// Looks.\n{ \"z\": { \"cost\": 5 }, /* free */ \"a\": {} }");

        Assert.Equal("""{"gameData":{"skins":{"z":{"id":"z","cost":5},"a":{"id":"a"}}}}""", document.Text);
        Assert.Equal(document.Md5, Assemble("""{"z":{"cost":5},"a":{}}""").Md5);
        Assert.NotEqual(document.Name, Assemble("""{"z":{"cost":6},"a":{}}""").Name);
        Assert.Equal(["z", "a"], GorvashGameStaticModel.From(document).skins.Values.Select(skin => skin.Id));
    }

    [Fact]
    public void What_creatures_hold_joins_the_tables_in_the_given_order()
    {
        Write("order.txt", "# The roster.\nheroes: zodo\nskins: A_* B_2");
        Write("heroes/diz.json", """{"skins":{"A_3":{},"B_3":{}},"stats":{"diz":{}}}""");
        Write("heroes/zodo.json", """{"skins":{"A_2":{},"B_2":{}},"stats":{"zodo":{}}}""");
        Write("enemies/mite.json", """{"stats":{"mite":{}}}""");

        var game = GorvashGameStaticModel.From(Assemble("""{"B_1":{},"A_1":{}}"""));

        Assert.Equal(["A_1", "A_2", "A_3", "B_2", "B_1", "B_3"], game.skins.Keys);
        Assert.Equal(["mite", "zodo", "diz"], game.stats.Keys);
    }

    [Fact]
    public void An_id_given_twice_is_refused_by_file()
    {
        Assert.Contains("skins.json", Assert.Throws<GameDataException>(() => Assemble("""{"a":{},"a":{}}""")).Message);

        Write("heroes/diz.json", """{"skins":{"a":{}}}""");
        Assert.Contains("diz.json", Assert.Throws<GameDataException>(() => Assemble("""{"a":{}}""")).Message);
    }

    [Fact]
    public void A_changed_document_starts_from_empty_tables()
    {
        var model = Model("""  "skins":{"a":{},"b":{}}, "resources":{"gems":{"id":"gems","premium":true}}  """);
        Assert.Equal("gems", model.GetPremiumResourceId());

        model.Load("""{"session":"foreign","gameData":{"skins":{"c":{},"a":{}},"news":null}}""");

        Assert.Equal(["c", "a"], model.skins.Keys);
        Assert.Empty(model.Resources);
    }

    [Theory]
    [InlineData("")]
    [InlineData("<html>Not found</html>")]
    [InlineData("""{"result":1}""")]
    [InlineData("""{"gameData":{"skins":{"b":{}}""")]
    [InlineData("""{"gameData":{"skins":{"b":{}}}} more""")]
    [InlineData("""{"gameData":{"skins":{"b":{}},"news":[]}}""")]
    [InlineData("""{"gameData":{"skins":{"b":{}},"news":{"n":null}}}""")]
    [InlineData("""{"gameData":{"skins":{"b":{}},"news":{"n":{"end_timestamp":"soon"}}}}""")]
    [InlineData("""{"gameData":{"skins":{"b":{}},"news":{"n":{"end_timestamp":99999999999}}}}""")]
    public void An_unreadable_document_changes_nothing(string document)
    {
        var model = Model("""  "skins":{"a":{}}  """);
        Assert.Throws<GameDataException>(() => model.Load(document));
        Assert.Equal(["a"], model.skins.Keys);
    }

    [Theory]
    [InlineData("null", "null", 3)]
    [InlineData("[null]", "[[0]]", 3)]
    [InlineData("""[null,["money"]]""", "[[1],[2],[3]]", 2)]
    [InlineData("""[["money"],["money"]]""", "[[1]]", 1)]
    public void Token_levels_end_with_the_shortest_price_list(string resources, string amounts, int maxLevel)
    {
        var record = $$"""{"level_up_tokens":[1,2,3],"level_up_resources":{{resources}},"level_up_resources_amounts":{{amounts}}}""";
        var entity = Model($"\"tokenEntities\":{{\"t\":{record}}}").GetTokenEntity("t")!;

        Assert.Equal(maxLevel, entity.MaxLevel);
        Assert.All(entity.levelUpResources ?? [], Assert.NotNull);
    }

    [Fact]
    public void A_pack_has_no_more_resources_than_its_record_names() =>
        Assert.Equal(1, Model("\"inApps\":{\"x\":{\"resource1\":\"gems\",\"amount1\":5}}").GetInApp("x")!.GetResourcesCount());

    [Fact]
    public void Missing_records_are_reported()
    {
        var model = Model("");
        var reports = new List<string>();
        model.MissingStatic += reports.Add;

        Assert.Null(model.GetConfiguration());
        Assert.Equal("", model.GetCrc("x"));
        Assert.Equal(["Missing static of type Configuration with id config", "Missing static of type Crc with id x"], reports);
    }

    [Fact]
    public void Currencies_are_found_by_name_only()
    {
        Assert.Equal(eResource.GORVASH_POINTS, "gorvash_points".ToResource());
        Assert.False("1".IsResource());
        Assert.Equal("<sprite=\"gems\" index=0><style=\"gems\">2500</style>", eResource.GEMS.ToSpriteAssetAmount(2500));
    }
}
