/*
 * Checks a loader that keeps one template instance at a time in a container, and the reading of a
 * folder's prefix and looks from the catalogue's paths. Templates fills a catalogue with simple
 * nodes under the given paths. A direct load returns its node at once, while an asynchronous one
 * needs the tree to run before its task is complete.
 */
using System.Numerics;
using Gorvash.Engine;

namespace Gorvash.Shell.Tests;

public sealed class PrefabCollectionTests : IDisposable
{
    readonly NodeTree _tree = new();
    readonly Node _container;
    readonly Catalogue<Node> _templates = Templates("Foes/Bat_Red", "Foes/Bat_Blue");

    public PrefabCollectionTests() => _container = _tree.Add(new Node("Container"));

    public void Dispose() => _tree.Dispose();

    /// <summary>
    /// Both spellings lead to Foes/Bat_Red: a missing slash or underscore is filled in.
    /// </summary>
    [Theory]
    [InlineData("Foes", "Bat")]
    [InlineData("Foes/", "Bat_")]
    public void One_look_stands_at_a_time_and_a_missing_one_leaves_none(string folder, string prefix)
    {
        using var log = Log.Capture();
        // This node does not carry the prefix, so the loader must leave it alone through every
        // change of look.
        _container.Add(new Node("Shadow"));
        var adopted = _container.Add(new Node("Bat_Red"));
        var loader = new PrefabCollectionLoader(folder, prefix, _container, _templates);
        // The container already holds a node with the right name, and it is taken over instead of
        // creating a second one.
        Assert.Same(adopted, loader.Load("Red"));

        var blue = loader.Load("Blue")!;
        Assert.Same(blue, loader.Load("Blue"));
        Assert.Equal(["Shadow", "Bat_Blue"], _container.Children.Select(child => child.Name));
        // The template stands at (1, 1, 1), so the zero shows that the loader resets the position.
        Assert.Equal(Vector3.Zero, blue.LocalPosition);

        // The earlier look is removed even though nothing replaces it, and the placeholder of the
        // catalogue is not used.
        Assert.Null(loader.Load("Green"));
        Assert.Equal("Shadow", Assert.Single(_container.Children).Name);
        Assert.Contains("No prefab found at path Foes/Bat_Green", Assert.Single(log.Errors));
    }

    [Fact]
    public async Task Of_two_loads_under_way_the_later_wins_and_a_broken_template_fails_its_own()
    {
        _templates.Add("Foes/Bat_Broken", () => throw new InvalidDataException());
        var loader = new PrefabCollectionLoader("Foes", "Bat", _container, _templates);

        var red = loader.LoadAsync("Red");
        var blue = loader.LoadAsync("Blue");
        _tree.Run(.1f);
        Assert.True(red.IsCompleted && blue.IsCompleted);
        // The overtaken load still completes, with null, so whoever awaits it is not left hanging.
        Assert.Null(await red);
        Assert.Same(Assert.Single(_container.Children), await blue);

        var broken = loader.LoadAsync("Broken");
        _tree.Run(.1f);
        // The exception of the template arrives through the task of its own load.
        Assert.IsType<InvalidDataException>(broken.Exception?.InnerException);
    }

    /// <summary>
    /// The prefix runs up to a shared underscore, so 01 and 02 give Bat_ and not Bat_0. Without an
    /// underscore a single name has no prefix. If one name is the whole start of the other, as with
    /// Bat and Bat_Red, it becomes the prefix and leaves an empty look. Subfolders and folders such
    /// as FoesToo do not count.
    /// </summary>
    [Theory]
    [InlineData("Trees/Oak", "", "")]
    [InlineData("Foes/Big_Bat_Red Foes/Old/Rat", "Big_Bat_", "Red")]
    [InlineData("Foes/Bat", "", "Bat")]
    [InlineData("Foes/Bat_01 Foes/Bat_02", "Bat_", "01,02")]
    [InlineData("Foes/Bat_Red Foes/Bat_Blue FoesToo/Rat", "Bat_", "Red,Blue")]
    [InlineData("Foes/Bat_Red Foes/Bat", "Bat", "_Red,")]
    public void A_folder_tells_its_prefix_and_its_looks(string paths, string prefix, string looks)
    {
        var folder = PrefabFolderData.Read("Foes", Templates(paths.Split(' ')));

        Assert.Equal((prefix, looks), (folder.PrefabsPrefix, string.Join(',', folder.PrefabNames)));
    }

    static Catalogue<Node> Templates(params string[] paths)
    {
        var templates = new Catalogue<Node>("look", () => new Node("Placeholder"));
        // The position away from zero lets a test see whether the loader resets it.
        foreach (var path in paths) templates.Add(path, () => new Node("Template") { LocalPosition = Vector3.One });
        return templates;
    }
}
