using Gorvash.Engine;

namespace Gorvash.MatchView.Tests.Hud;

public class HudSampleTests
{
    [Fact]
    public void Every_menu_of_a_match_has_a_sample()
    {
        var types = typeof(HudSample).Assembly.GetTypes().Where(type => !type.IsAbstract).ToList();
        var shown = types.Where(type => type.IsSubclassOf(typeof(HudSample))).SelectMany(MenusIn).ToHashSet();

        Assert.Empty(types.Where(type => type.IsSubclassOf(typeof(GameplayMenu)) && !shown.Contains(type)).Select(menu => menu.Name));
    }

    static List<Type> MenusIn(Type type)
    {
        var sample = (HudSample)Activator.CreateInstance(type)!;
        using var tree = Showroom.NewTree();
        tree.LoadScene(sample.Name, SceneMode.Single, sample.Install, sample.Build);
        tree.Step(.05f);
        return [.. tree.Running<GameplayMenu>().Where(menu => menu.IsShown).Select(menu => menu.GetType())];
    }
}
