using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Heroes on screens: the same toys as in the match, alive.</summary>
public static class Portraits
{
    /// <summary>Where, as a share of its height, the podium's picture has the middle of its top, and a toy's picture its feet.</summary>
    const float PodiumTop = .66f, ToyFeet = .07f;

    /// <summary>Face and headdress, framed, over the hero's own tone.</summary>
    public static Node Face(Place place)
    {
        var picture = new HeroPicture();
        var face = CharacterDisplayerView.Create(Place.Fill, ToyFraming.Face).As(out picture.Toy);
        face.Require<LiveImage>().Radius = Theme.PortraitRadius;
        return new Node("Portrait", place) {
            picture,
            (picture.Tone = new Image(Theme.PortraitTone)),
            face,
            new Node("Frame", Place.Within(2)) { new Image(Theme.PortraitFrame) },
        };
    }

    /// <summary>The same as the upper end of a panel, without a frame of its own.</summary>
    public static Node OnCard(Place place)
    {
        var picture = new HeroPicture();
        return new Node("Portrait", place) {
            picture,
            Pictures.Stretched("card_light", Place.Fill, maxPixels: 688).As(out picture.Tone),
            CharacterDisplayerView.Create(Place.Fill, ToyFraming.Face).As(out picture.Toy),
        };
    }

    /// <summary>The place is the podium's; the toy stands on it in a square of its own size.</summary>
    public static Node OnPodium(Place place, float toySize)
    {
        var picture = new HeroPicture();
        var standing = Place.Between(.5f, PodiumTop, .5f, PodiumTop).Pivoted(.5f, ToyFeet) with { SizeDelta = new Vector2(toySize) };
        return Pictures.Named("podium", place).With(picture)
            .Holding(CharacterDisplayerView.Create(standing, ToyFraming.Whole).As(out picture.Toy));
    }
}
