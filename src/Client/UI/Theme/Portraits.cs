using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Client.UI;

/// Heroes on screens: the same toys as in the match, alive.
public static class Portraits
{
    /// Face and headdress, framed, over the hero's own tone.
    public static Node Face(Place place)
    {
        var picture = new HeroPicture();
        return new Node("Portrait", place) {
            picture,
            (picture.Tone = new Image(Theme.PortraitTone)),
            new Node("Frame", Place.Within(2)) { new Image(Theme.PortraitFrame) },
        };
    }

    /// The place is the podium's; the toy stands on it in a square of its own size.
    public static Node OnPodium(Place place, float toySize)
    {
        var picture = new HeroPicture();
        return Pictures.Named("podium", place).With(picture);
    }
}
