using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Builds pictures of heroes for screens. They show the same animated toys as the match.</summary>
public static class Portraits
{
    /// <summary>
    /// Heights as shares of a picture: where the podium's picture has the middle of its top, and a toy's picture the feet.
    /// </summary>
    const float PodiumTop = .66f, ToyFeet = .07f;

    /// <summary>A framed portrait of a hero's face and headdress, on the hero's own background colour.</summary>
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

    /// <summary>A portrait of a hero's face and headdress for the upper end of a panel, without a frame of its own.</summary>
    public static Node OnCard(Place place)
    {
        var picture = new HeroPicture();
        return new Node("Portrait", place) {
            picture,
            Pictures.Stretched("card_light", Place.Fill, maxPixels: 688).As(out picture.Tone),
            CharacterDisplayerView.Create(Place.Fill, ToyFraming.Face).As(out picture.Toy),
        };
    }

    /// <summary>A whole hero on a podium. `place` is that of the podium; the toy's picture is a square of `toySize`.</summary>
    public static Node OnPodium(Place place, float toySize)
    {
        var picture = new HeroPicture();
        var standing = Place.Between(.5f, PodiumTop, .5f, PodiumTop).Pivoted(.5f, ToyFeet) with { SizeDelta = new Vector2(toySize) };
        return Pictures.Named("podium", place).With(picture)
            .Holding(CharacterDisplayerView.Create(standing, ToyFraming.Whole).As(out picture.Toy));
    }
}
