using Autofac;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look.Tests;

public sealed class CharacterDisplayerTests : IAssetProvider
{
    static readonly Sprite Snowman = new("snowman", new(8), _ => { });

    [Theory]
    [InlineData("SKIN_DIZ_SNOWMAN", true)]
    [InlineData("SKIN_STRANGER_DEFAULT", true)]
    [InlineData("SKIN_DIZ_UNDRAWN", false)]
    [InlineData("SKIN_DIZ_DEFAULT", false)]
    [InlineData("HERO_DIZ", false)]
    [InlineData(null, false)]
    public void A_skin_without_a_toy_is_shown_by_its_picture_where_a_bundle_has_one(string? id, bool isPicture)
    {
        using var tree = new NodeTree(install: builder => builder.RegisterInstance<IAssetProvider>(this));
        var node = tree.Add(CharacterDisplayerView.Create(Place.Centre(100, 100), ToyFraming.Whole));
        var displayer = node.Require<CharacterDisplayerView>();

        foreach (var (shown, picture) in ((string?, bool)[])[("HERO_ZODO", false), (id, isPicture), ("HERO_ZODO", false)])
        {
            displayer.Show(shown);
            tree.Step(0);
            Assert.Equal(picture ? Snowman : null, node.GetInChildren<Image>()?.Sprite);
            Assert.Equal((!picture, !picture), (node.Require<LiveImage>().Enabled, displayer.Animator is not null));
        }
    }

    T? IAssetProvider.ProvideResourceByName<T>(string name, bool closeBundle, CleanType cleanType) where T : class =>
        name is "SHOP_SKIN_DIZ_SNOWMAN" or "SHOP_SKIN_STRANGER_DEFAULT" or "SHOP_SKIN_DIZ_DEFAULT" ? Snowman as T : null;

    bool IAssetProvider.UnloadResource(string name) => false;
}
