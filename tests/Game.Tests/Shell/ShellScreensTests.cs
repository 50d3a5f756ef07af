using System.Numerics;
using Gorvash.Client;
using Gorvash.Economy;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Game.Tests.Backend;
using Gorvash.Game.Tests.Window;
using Gorvash.Shell;

namespace Gorvash.Game.Tests.Shell;

/// <summary>The shell's screens need a server, so they have no samples and get their layout test here.</summary>
public sealed class ShellScreensTests : IDisposable
{
    static readonly Vector2[] Sizes = [new(1024, 768), new(1920, 1080)];

    readonly TestServer _server = new(adapt: ShellDemo.Adapt);
    readonly TestClient _client;

    public ShellScreensTests() => _client = new TestClient(_server, adjust: setup => ShellDemo.Adapt(setup));

    NodeTree Tree => _client.Game.Tree;

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
    }

    [Fact]
    public void Every_menu_logs_nothing_and_keeps_its_texts_whole_apart_and_in_the_window()
    {
        _client.Boot().Until(() => ShellDemo.IsUp(Tree));
        _client.Resolve<BuildingSystem>().CreateInstantly("MAIN_BUILDING", "MAIN_BUILDING", spendResources: true);
        _client.Resolve<BuildingSystem>().Create("ID1700000000-2000000000", "SAWMILL", spendResources: true);
        _client.Resolve<ClanSystem>().Create("Order of the Moth", "", [], (_, _) => { });
        var menus = Tree.Running<ExampleUISystem>().Single();
        var faults = Faults();

        Func<Node>[] layouts =
        [
            CityBuildingLayout.Build, InventoryLayout.Build, CharacterLayout.Build, GachaLayout.Build, ExampleSalesMenu.Build,
            InBoxLayout.Build, ClanLayout.Build, LevelMenu.Build, SettingsMenu.Build, MainMenu.Build, QuestsLayout.Build,
            ErrandsLayout.Build,
        ];
        var unseen = typeof(ShellMenu).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(ShellMenu))).ToHashSet();
        foreach (var layout in layouts)
        {
            menus.Show(layout);
            unseen.Remove(menus.TopMostMenu!.GetType());
            (menus.TopMostMenu as CityBuildingMenu)?.SetSelectedBuilding(_client.Resolve<BuildingSystem>().Buildings.Last());
            faults.AddRange(Faults());
            menus.HideTopMostMenu();
            Tree.Run(.5f, step: .05f);
        }

        Assert.Empty(faults.Concat(_client.Log.Problems));
        Assert.Empty(unseen.Select(menu => menu.Name));
    }

    [Theory]
    [InlineData(ErrorCodes.ServerUnderMaintenance, "Code 13")]
    [InlineData(ErrorCodes.ClientVersionRequireUpdate, "A new version")]
    public void A_failed_login_has_its_popup_until_one_succeeds(int code, string text)
    {
        var fails = true;
        _server.Link.Rewrite("User/Register", reply => fails ? $$"""{"result":2,"errorCode":{{code}}}""" : reply);

        _client.Boot();
        Assert.Empty(Faults());
        Assert.Contains(text, TextsInSight());

        fails = false;
        _client.Game.RestartManager.Restart();
        _client.Until(() => ShellDemo.IsUp(Tree));
        Assert.Empty(Faults());
        Assert.Contains("Template shell", TextsInSight());
    }

    [Fact]
    public void A_server_without_the_shell_is_named_as_the_trouble()
    {
        using var server = new TestServer();
        using var client = new TestClient(server, "stray", setup => ShellDemo.Adapt(setup));
        client.Game.Tree.Strict = false;

        client.Boot();
        client.Game.Tree.Run(1.5f, step: .05f);

        var texts = client.Resolve<UIStage>().TextsInSight().Select(seen => seen.Label.Text).ToList();
        Assert.Contains("Something broke", texts);
        Assert.Contains(texts, text => text.Contains("src/Shell"));
    }

    IEnumerable<string> TextsInSight() => _client.Resolve<UIStage>().TextsInSight().Select(seen => seen.Label.Text);

    List<string> Faults()
    {
        Tree.Run(1.5f, step: .05f);
        _client.Until(() => !_client.Resolve<CallsUnderway>().Any);
        return [.. Sizes.SelectMany(size =>
        {
            Tree.ScreenSize = size;
            Tree.Run(.1f, step: .05f);
            return LayoutTests.Faults(Tree).Select(fault => $"{size.X}x{size.Y}: {fault}").ToList();
        })];
    }
}
