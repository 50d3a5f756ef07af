/*
 * Tests how bundles get from the server into the profile's cache and from there to the game's
 * assets, and what a bundle's pictures may do. The first tests boot whole clients against a test
 * server, count the requests on its link and look at the files in the bundles folder. Clients that
 * follow each other on one server share its folder, so what one boot caches the next one finds.
 * The later tests need no server: Pack zips a few texts in memory and opens them as a bundle.
 */
using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Game.Tests.Backend;
using Gorvash.GameData;
using Gorvash.Look;
using Gorvash.Menus;
using Gorvash.Shelf;
using Gorvash.Shell;
using Newtonsoft.Json.Linq;

namespace Gorvash.Game.Tests.Services;

public sealed class BundleTests
{
    const string Parcel = "bundles/parcel", Svg = """<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8">""";

    [Fact]
    public void A_bundle_is_fetched_once_and_again_when_its_file_is_damaged()
    {
        using var server = new TestServer(adapt: ShellDemo.Adapt);

        Assert.True(HasPicture());
        Assert.True(HasPicture());
        Assert.Equal(1, server.Link.Count(Parcel));

        // The file keeps its name and loses its content, so the next boot finds something in the
        // cache that it can't use.
        File.WriteAllText(Directory.GetFiles(Path.Combine(server.Folder, "one", "bundles")).Single(), "rot");
        // The boot that meets the damage goes without the picture; the one after it has the
        // picture again.
        Assert.False(HasPicture());
        Assert.True(HasPicture());

        bool HasPicture()
        {
            using var client = TestClient.SignedIn(server, adjust: ShellDemo.WithoutScreens);
            var assets = client.Resolve<IAssetProvider>();
            Assert.NotNull(assets.ProvideResourceByName<Sprite>("icon_star"));
            // The shell's own assets are found by exact case only, while the bundled picture is
            // also found as "Bundled_Parcel". The wrong type finds nothing, even under a right
            // name.
            Assert.Null(assets.ProvideResourceByName<Sprite>("Icon_Star"));
            Assert.Null(assets.ProvideResourceByName<SceneTemplate>("bundled_parcel"));
            return assets.ProvideResourceByName<Sprite>("Bundled_Parcel") is not null;
        }
    }

    [Fact]
    public void A_bundle_that_is_not_as_promised_stops_the_boot_until_a_retry_brings_the_right_one()
    {
        using var server = new TestServer(adapt: ShellDemo.Adapt);
        // Spoils only the first answer, so that the retry gets the true bundle.
        server.Link.Rewrite(Parcel, _ => "something else", times: 1);
        using var client = new TestClient(server, adjust: setup => ShellDemo.Adapt(setup));
        var tree = client.Game.Tree;

        client.Game.Start();
        // Waits for the subscription as well as for the popup, since a button invoked earlier
        // would have no listener.
        client.Until(() => tree.Running<BundleErrorPopup>() is [{ IsSubscribedToEvents: true }]);
        Assert.False(client.IsSignedIn || Directory.Exists(client.Profile.BundlesFolder));
        Assert.Contains(client.Log.Problems, line => line.Contains("#BUNDLE# Data Error"));

        tree.Run(1, step: .1f);
        tree.Running<BundleErrorPopup>()[0].RetryButton.Invoke();
        client.Until(() => ShellDemo.IsUp(tree));
        Assert.Empty(tree.Running<BundleErrorPopup>());
    }

    /// <summary>
    /// The parcel is version 1 for android. A rival of .5 loses in either order, but its cached
    /// file goes only if its record comes first and the parcel then replaces it. At an equal
    /// version the earlier parcel stays. The ios rival is passed over in spite of its version 2,
    /// and its file is left alone.
    /// </summary>
    [Theory]
    [InlineData(.5, "android", true, false)]
    [InlineData(.5, "android", false, true)]
    [InlineData(1, "android", false, true)]
    [InlineData(2, "ios", true, true)]
    public void Of_a_group_only_the_newest_is_fetched(double version, string platform, bool rivalIsFirst, bool rivalStays)
    {
        using var server = ServerWithRival(new { id = "rival", group_id = "parcel", version, platform, hash = "1" }, rivalIsFirst);
        using var client = new TestClient(server, adjust: ShellDemo.WithoutScreens);
        // Has the hash of the rival's record, so it counts as the rival's cached archive.
        var rivalsFile = PutInCache(client, hash: 1);

        client.Boot();

        Assert.NotNull(client.Resolve<IAssetProvider>().ProvideResourceByName<Sprite>("bundled_parcel"));
        Assert.Equal((0, rivalStays), (server.Link.Count("rival"), File.Exists(rivalsFile)));
    }

    [Fact]
    public void A_new_version_with_the_same_content_is_not_fetched_at_every_boot()
    {
        // The rival gets the hash of the parcel's own content, so both records lead to one cache
        // file. Deleting the file of the older record would delete the parcel's too, and the
        // second boot would have to fetch it again.
        var hash = $"{BundleDigest.Hash(Download()):x32}";
        using var server = ServerWithRival(new { id = "rival", group_id = "parcel", version = .5, platform = "android", hash }, true);

        for (var boot = 0; boot < 2; boot++) TestClient.SignedIn(server, adjust: ShellDemo.WithoutScreens).Dispose();

        Assert.Equal(1, server.Link.Count(Parcel));

        // Lets a client on a server without the rival fetch the parcel, and takes the archive's
        // bytes from its cache.
        static byte[] Download()
        {
            using var plain = new TestServer(adapt: ShellDemo.Adapt);
            using var client = TestClient.SignedIn(plain, adjust: ShellDemo.WithoutScreens);
            return File.ReadAllBytes(Directory.GetFiles(client.Profile.BundlesFolder).Single());
        }
    }

    [Fact]
    public void A_bundle_that_has_changed_leaves_no_old_archive_behind()
    {
        using var server = new TestServer(adapt: ShellDemo.Adapt);
        using var client = new TestClient(server, adjust: ShellDemo.WithoutScreens);
        var oldFile = PutInCache(client, hash: 1);
        // Together with the file this looks like an earlier boot that cached the parcel under hash
        // 1.
        client.Resolve<Preferences>().Set(new Setting<string>("bundle:parcel", ""), "1");

        client.Boot();

        // Single proves that one file is left, NotEqual that it is the new one.
        Assert.NotEqual(oldFile, Assert.Single(Directory.GetFiles(client.Profile.BundlesFolder)));
    }

    [Fact]
    public void A_repository_has_assets_only_after_its_download()
    {
        using var server = new TestServer(adapt: ShellDemo.Adapt);
        using var client = TestClient.SignedIn(server, adjust: ShellDemo.WithoutScreens);
        var record = client.Resolve<IGameStaticModel>().GetBundleModel("parcel")!;
        var repositories = new BundleRepositories(client.Resolve<BundleCache>());
        // Signing in has already cached the bundle; without this the good repository would have
        // nothing to download.
        client.Resolve<BundleCache>().Remove(record.HASH);
        List<string> heard = [];
        var config = new RepositoryConfig(client.Game.Kernel, "good", record.URL, record.HASH)
        {
            TaskOnError = error => heard.Add(error.Message),
        };

        // The copy made by "with" keeps TaskOnError, so the failure of "lost" is heard too. The
        // two expected entries are the name "good" and one error message.
        foreach (var each in (RepositoryConfig[])[config, config with { BundleName = "lost", Url = "bundles/none", Hash = 1 }])
            repositories.CreateNewBundleRepositoryWithConfig(each)!.InitializeRepositoryTask().Then(() => heard.Add(each.BundleName)).Run();
        client.Until(() => heard.Count == 2);

        Assert.Contains("good", heard);
        Assert.Contains(heard, line => line.StartsWith("WWW download had an error:") && line.EndsWith(" (url:bundles/none)"));
        // A name can be taken only once: the second repository called "good" is refused with null.
        Assert.Null(repositories.CreateNewBundleRepositoryWithConfig(config));
        Assert.NotNull(repositories.GetResourceFromBundle<Sprite>("good", "bundled_parcel"));
        Assert.Null(repositories.GetResourceFromBundle("good", "bundled_parcel"));
        Assert.Empty(repositories.GetResourcesFromBundleWithComponent<Image>("lost"));
    }

    /// <summary>
    /// A reference to a fragment is allowed, even though no element here has the id "own". A file
    /// beside the bundle, a web address and broken markup each cost the whole picture.
    /// </summary>
    [Theory]
    [InlineData("""<rect width="8" height="8" fill="url(#own)"/>""", true)]
    [InlineData("""<image href="../../key.json"/>""", false)]
    [InlineData("""<rect style="fill:url(http://127.0.0.1/x)"/>""", false)]
    [InlineData("<unclosed>", false)]
    public void A_picture_may_name_nothing_outside_itself(string content, bool isLoaded)
    {
        using var log = Log.Capture();
        // The asset's name is the bare file name: folders, extension and case don't count, so this
        // one answers to "hero_diz".
        using var bundle = Pack(("../../Art/Hero_Diz.svg", Svg + content + "</svg>"));

        Assert.Equal(isLoaded, bundle.Load<Sprite>("hero_diz") is not null);
    }

    /// <summary>
    /// ADDRESS becomes the address of a local listener inside the test, because its port is known
    /// only at run time. Each row tries another way to refer to it, among them a style import split
    /// by a comment, a style sheet instruction and an external entity.
    /// </summary>
    [Theory]
    [InlineData("", """<rect width="8" height="8" clip-path="ADDRESS#a"/>""")]
    [InlineData("", """<rect width="8" height="8" mask="ADDRESS#a" filter="ADDRESS#a"/>""")]
    [InlineData("", """<rect width="8" height="8" style="filter:ADDRESS#a"/>""")]
    [InlineData("", """<path d="M0 0L8 8" stroke="red" marker-end="ADDRESS#a"/>""")]
    [InlineData("", """<use xml:base="ADDRESS" href="#a"/>""")]
    [InlineData("", """<image xml:base="ADDRESS" href="#a" width="8" height="8"/>""")]
    [InlineData("", """<style>@im<!---->port "ADDRESS";</style>""")]
    [InlineData("""<?xml-stylesheet type="text/css" href="ADDRESS"?>""", "")]
    [InlineData("""<!DOCTYPE svg [<!ENTITY e SYSTEM "ADDRESS">]>""", "<text>&e;</text>")]
    public void No_picture_makes_the_game_ask_another_host(string prologue, string content)
    {
        using var log = Log.Capture();
        // Port 0 lets the system pick a free one, so that tests running side by side don't
        // collide.
        using var host = new TcpListener(IPAddress.Loopback, 0);
        host.Start();
        var wasAsked = false;
        // An accept still pending when the listener is disposed ends in failure, and
        // OnlyOnRanToCompletion then keeps the continuation from running and reading its result.
        _ = host.AcceptSocketAsync().ContinueWith(call =>
        {
            wasAsked = true;
            call.Result.Dispose();
            host.Stop();
        }, TaskContinuationOptions.OnlyOnRanToCompletion);
        using var bundle = Pack(("spy.svg", $"{prologue}{Svg}{content}</svg>".Replace("ADDRESS", $"http://{host.LocalEndpoint}/x.svg")));

        // Whether the picture loads doesn't matter here, only whether the listener hears of it.
        bundle.Load<Sprite>("spy");

        Assert.False(wasAsked);
    }

    /// <summary>
    /// Wrong root, wrong namespace and unreadable values come first. The last two rows refer to
    /// themselves: following them without end would overflow the stack, which no catch can stop.
    /// </summary>
    [Theory]
    [InlineData("<html/>")]
    [InlineData("""<svg xmlns="other"/>""")]
    [InlineData(Svg + """<rect width="x" height="8" transform="rotate(" fill="#12"/><path d="M 0 Q"/></svg>""")]
    [InlineData(Svg + """<g id="a"><use href="#a"/></g></svg>""")]
    [InlineData(Svg + """<pattern id="a" href="#a"/><rect width="8" height="8" fill="url(#a)"/></svg>""")]
    public void A_picture_that_makes_no_sense_is_no_reason_to_stop(string picture)
    {
        using var log = Log.Capture();
        using var bundle = Pack(("odd.svg", picture));

        Assert.Null(Record.Exception(() => bundle.Load<Sprite>("odd")));
    }

    [Fact]
    public void Templates_and_atlases_are_made_of_the_bundles_pictures_and_outlive_it()
    {
        var bundle = Pack(
            ("dot.svg", Svg + "</svg>"),
            ("all.atlas", """["dot"]"""),
            ("card.template", """{"name":"Card","children":[{"picture":"dot"}]}"""));
        var (atlas, template) = (bundle.Load<SpriteAtlas>("all")!, Assert.Single(bundle.LoadAll<SceneTemplate>()));
        // The bundle goes before the template is made, so Make has to manage with what was loaded
        // earlier.
        bundle.Dispose();

        // It is the same object and not an equal one: atlas and template share the sprite of
        // "dot".
        Assert.Same(atlas.Sprites["dot"], template.Make().GetInChildren<Image>()!.Sprite);
        // 0xCBF43926 is the well-known check value of CRC-32 for the digits 1 to 9.
        Assert.Equal(0xCBF43926, BundleDigest.Crc("123456789"u8));
    }

    /// <summary>
    /// Returns a server with the bundles "rival" and "parcel". The server completes the record of "parcel" itself, as version 1.
    /// </summary>
    static TestServer ServerWithRival(object rival, bool rivalIsFirst)
    {
        JProperty[] records = [new("rival", JObject.FromObject(rival)), new("parcel", new JObject())];
        var gameData = GameDataDocument.Assemble().GameData;
        // Json.NET would otherwise append the shell's arrays to those already there, and lists
        // that hold one entry per level would grow too long.
        gameData.Merge(GameDataDocument.Assemble(Path.Combine(ContentFolder.Root, "shell")).GameData,
            new() { MergeArrayHandling = MergeArrayHandling.Replace });
        // A JObject keeps the order in which its properties were added, and the outcome for the
        // rival's file depends on that order.
        gameData["bundles"] = new JObject(rivalIsFirst ? records : records.Reverse());
        return new TestServer(new GameDataDocument(gameData), adapt: ShellDemo.Adapt);
    }

    /// <summary>
    /// Writes a file under the name the cache gives to a hash, 32 hexadecimal digits: 1 becomes 31
    /// zeros and a 1. The text is no archive, so the file serves only to see whether it is kept or
    /// removed.
    /// </summary>
    static string PutInCache(TestClient client, int hash)
    {
        var path = Path.Combine(Directory.CreateDirectory(client.Profile.BundlesFolder).FullName, $"{hash:x32}.zip");
        File.WriteAllText(path, "old");
        return path;
    }

    static AssetBundle Pack(params (string Name, string Text)[] files)
    {
        var packed = new MemoryStream();
        // The archive writes its directory when it is disposed, so this block must end before the
        // bytes are taken. ToArray still works on the stream that is closed along with it.
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create))
        {
            foreach (var (name, text) in files)
            {
                // In Create mode only one entry can be open at a time; each is closed at the end
                // of its turn.
                using var entry = archive.CreateEntry(name).Open();
                entry.Write(Encoding.UTF8.GetBytes(text));
            }
        }
        return AssetBundle.Open(packed.ToArray())!;
    }
}
