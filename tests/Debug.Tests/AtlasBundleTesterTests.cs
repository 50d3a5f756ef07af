/*
 * Runs the AtlasBundleTester in a node tree with the test class as its asset provider, which notes
 * each name that is handed back.
 */
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.MatchView;

namespace Gorvash.Debug.Tests;

public sealed class AtlasBundleTesterTests : IAssetProvider
{
    readonly List<string> _unloaded = [];

    [Fact]
    public void It_shows_a_copy_of_a_template_at_each_beat_and_hands_back_no_more_than_it_took()
    {
        using var tree = Showroom.NewTree();
        new AtlasBundleTester(tree.Main, this, bus: null!, new DebugOutput()) { Asset = "card", MaxTime = 1 }.Start();

        // With a beat of one second, 2.5 seconds give two copies. The three key presses that
        // follow may therefore unload just twice.
        tree.Run(2.5f, step: .1f);
        for (var press = 0; press < 3; press++)
        {
            tree.Input.Press(Key.D2);
            tree.Input.Release(Key.D2);
            tree.Step(.01f);
        }

        Assert.Equal(["card", "card"], _unloaded);
        Assert.Equal(2, tree.Main.Root.Find(nameof(AtlasBundleTester))!.Children.Count);
    }

    /// <summary>
    /// The cast yields null for a type other than a scene template.
    /// </summary>
    T? IAssetProvider.ProvideResourceByName<T>(string name, bool closeBundle, CleanType cleanType) where T : class =>
        new SceneTemplate(name, () => new Node(name)) as T;

    bool IAssetProvider.UnloadResource(string name)
    {
        _unloaded.Add(name);
        return true;
    }
}
