/*
 * Checks two authoring helpers: a sprite catalogue that is filled, trimmed and saved as JSON in a
 * temporary folder, and a debug entry that reads the codes out of a recorded server reply while
 * the log is captured.
 */
using Newtonsoft.Json.Linq;

namespace Gorvash.Shelf.Tests;

public sealed class AuthorsToolsTests
{
    [Fact]
    public void The_catalogue_keeps_the_first_picture_of_a_name_and_saves_what_is_left()
    {
        var catalogue = new SpritesDB();
        catalogue.Add("foes", "mite", "0");
        catalogue.Add("icons", "star", "1");
        catalogue.Add("icons", "star", "2");
        catalogue.Add("icons", "moon", "3");
        Assert.Equal((2, 3), (catalogue.AtlasCount, catalogue.SpritesCount));
        // Index 2 is asked for only when -1 has given null, so the result is null only if both do.
        Assert.Null(catalogue.GetAtlasAt(-1) ?? catalogue.GetAtlasAt(2));

        // Removing foes moves icons down to index 0, where the next line looks for it.
        catalogue.DeleteAtlas(0);
        catalogue.GetAtlasAt(0)!.Delete("moon", "none");
        var folder = Directory.CreateTempSubdirectory("gorvash-");
        // The folder "new" does not exist yet, so Save has to create it.
        var path = Path.Combine(folder.FullName, "new", "Atlas.json");
        catalogue.Save(path);
        var saved = JObject.Parse(File.ReadAllText(path)).ToString(Newtonsoft.Json.Formatting.None);
        folder.Delete(recursive: true);

        Assert.Equal("""{"icons":{"Name":"icons","Sprites":{"star":"1"}}}""", saved);
    }

    /// <summary>
    /// A code reads as -99 when it is missing, is an object instead of a number, or the reply is
    /// cut off.
    /// </summary>
    [Theory]
    [InlineData("""{"result":0,"errorCode":14}""", 0, 14)]
    [InlineData("""{"result":1}""", 1, -99)]
    [InlineData("""{"result":{"session":"secret"}}""", -99, -99)]
    [InlineData("""{"session":"secret""", -99, -99)]
    public void A_recorded_reply_gives_its_codes_and_never_reaches_the_log(string reply, int result, int error)
    {
        using var log = Log.Capture();

        var entry = new ServerCallDebugEntry { Response = reply };

        Assert.Equal((result, error), (entry.ResultCode, entry.ErrorCode));
        Assert.DoesNotContain(log.Lines, line => line.Contains("secret"));
    }
}
