/*
 * Checks how assets are found by path and kind, and that the serialiser refuses bad text with a
 * `WireException` instead of some other error.
 */
namespace Gorvash.Lockstep.Tests;

public class AssetTests
{
    [Fact]
    public void Static_and_dynamic_assets_of_one_path_are_told_apart_and_a_miss_says_what_it_was()
    {
        // The side refers to a dynamic asset that does not exist yet, so it can only be resolved
        // on lookup.
        using var toy = new Toy { Assets = """[ { "$type": "Recipe", "Path": "soup", "Minutes": 1, "Side": "dynamic:soup" } ]""" };
        using var frame = toy.NewFrame();
        frame.AddAsset(new Recipe { Path = "soup", Minutes = 2 });

        var soup = frame.StaticAssets.Find<Recipe>("soup"u8)!;
        Assert.Equal(((FP)1, (FP)2), (soup.Minutes, frame.Find(soup.Side)!.Minutes));
        // An empty reference is a plain null and logs nothing, unlike the two misses below.
        Assert.Null(frame.Find<Recipe>(default));
        Assert.Empty(toy.Logged);

        Assert.Null(frame.Find(new AssetRef<Map>(soup.Id)));
        Assert.Null(frame.Find(AssetRef<Recipe>.Static("stew")));
        Assert.Collection(toy.Logged, line => Assert.Contains("is a Recipe, not the Map", line), line => Assert.Contains("'stew'", line));
    }

    /// <summary>
    /// Among the cases are a type from outside the assembly, a missing type, a misspelt member, a
    /// number out of range and text that breaks off.
    /// </summary>
    [Theory]
    [InlineData("""[ { "$type": "System.IO.FileInfo, System.Private.CoreLib", "fileName": "x" } ]""")]
    [InlineData("""[ { "$type": "Say" } ]""")]
    [InlineData("""[ { "Path": "soup" } ]""")]
    [InlineData("""[ { "$type": "Recipe", "Minuets": 1 } ]""")]
    [InlineData("""[ { "$type": "Recipe", "Minutes": 1e99 } ]""")]
    [InlineData("""[ { "$type": "Recipe" """)]
    [InlineData("[ null ]")]
    [InlineData("")]
    public void The_serialiser_makes_known_classes_from_sound_text_only(string text) =>
        Assert.Throws<WireException>(() => new AssetSerializer(typeof(Toy).Assembly).Deserialize(text));
}
