/*
 * Checks how AssetManager counts the hand-outs of a bundle, using a real zip archive on disk. The
 * constructor packs the archive and records its contents in the index; Card then takes a sprite
 * and Unload gives one back. Whether two sprites are the same object shows if the bundle stayed
 * open or was opened again.
 */
using System.IO.Compression;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.GameData;

namespace Gorvash.Client.Tests.Services;

/// <summary>Uses a content folder of its own, which contains the bundle "card".</summary>
public sealed class AssetManagerTests : IDisposable
{
    readonly DirectoryInfo _content = Directory.CreateTempSubdirectory("gorvash-");
    readonly MessageBus _bus = new();
    readonly BundleIndex _index;
    readonly AssetManager _assets;

    public AssetManagerTests()
    {
        File.WriteAllText(Path.Combine(_content.CreateSubdirectory("pictures").FullName, "SpriteAtlas.json"), "{}");
        Pack(Path.Combine(_content.CreateSubdirectory("streaming").FullName, "card"));
        _index = new BundleIndex(new Preferences());
        // The path must match the entry that Pack writes. Tests ask for "Card", without folder or
        // extension.
        _index.Record("card", "1", ["Art/Card.svg"]);

        var files = new ContentFiles(_content.FullName);
        _assets = new AssetManager(_bus, new GorvashGameStaticModel(), new([], []), _index, cache: null!, new SpriteBook(files), files);
    }

    public void Dispose()
    {
        // The manager goes first, since an archive that is still open can prevent the folder's
        // deletion.
        _assets.Dispose();
        _content.Delete(recursive: true);
    }

    [Fact]
    public void A_shipped_bundle_stays_open_until_its_last_hand_out_is_back()
    {
        var first = Card(CleanType.MANUAL);
        Assert.Same(first, Card(CleanType.MANUAL));

        // Two hand-outs allow two returns, and the name "Card(Clone)" counts as "card". The third
        // return finds nothing left, so the next request yields a new sprite.
        Assert.Equal([true, true, false], [_assets.UnloadResource("Card(Clone)"), Unload(), Unload()]);
        Assert.NotSame(first, Card(CleanType.MANUAL));
    }

    [Fact]
    public void Leaving_the_scene_takes_back_its_own_hand_outs_and_only_once()
    {
        var kept = Card(CleanType.MANUAL);
        Card(CleanType.ON_EXIT_SCENE);

        _bus.Notify(new ExitSceneEvent());
        // If this second event took back another hand-out, the manual one would be gone and the
        // sprite below a different object. One kept and one new hand-out make the two successful
        // returns.
        _bus.Notify(new ExitSceneEvent());

        Assert.Same(kept, Card(CleanType.MANUAL));
        Assert.Equal([true, true, false], [Unload(), Unload(), Unload()]);
    }

    [Fact]
    public void No_name_from_a_server_opens_an_archive_outside_the_folder()
    {
        // A real archive lies here, so for the first two names null cannot come from a missing
        // file. The names are a climbing path, an absolute path and a bare parent folder.
        var outside = Path.Combine(_content.FullName, "outside");
        Pack(outside);

        foreach (var name in (string[])["../outside", outside, ".."])
        {
            _index.Record(name, "1", ["card"]);
            Assert.Null(_assets.ProvideResourceByName<Sprite>("card", closeBundle: true, CleanType.MANUAL));
        }
    }

    Sprite Card(CleanType cleanType) => Assert.IsType<Sprite>(_assets.ProvideResourceByName<Sprite>("Card", false, cleanType));

    bool Unload() => _assets.UnloadResource("card");

    static void Pack(string path)
    {
        // Disposal runs in reverse order, so the entry's stream closes before the archive is
        // completed.
        using var archive = ZipFile.Open(path, ZipArchiveMode.Create);
        using var entry = archive.CreateEntry("Art/Card.svg").Open();
        entry.Write("""<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"/>"""u8);
    }
}
