/*
 * Fills the node of one prize from its data: prize.Json names the picture or the character to
 * show, and a name that is not known is logged rather than thrown.
 */
namespace Gorvash.Shell;

abstract class GachaPrizeView : Component
{
    public abstract void Setup(GachaPrizesModel prize);
}

sealed class IconGachaView : GachaPrizeView
{
    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal Label ValueLabel = null!;

    public override void Setup(GachaPrizesModel prize)
    {
        if (ShellPictures.Of(prize.Json) is { } picture) Icon.Load(picture);
        else Log.Error($"Unable to load {prize.Json}Icon from resources");

        // Set even when no picture was found, so the player still sees the value.
        ValueLabel.Text = $"{prize.Value}";
        if (prize.Highlight) Icon.Image.Colour = Theme.Gilded.Top;
    }
}

sealed class CharacterGachaView : GachaPrizeView
{
    [Assigned] internal CharacterDisplayerView Toy = null!;

    public override void Setup(GachaPrizesModel prize)
    {
        // A name that gives the same result as null counts as unknown, and the toy is then not
        // shown anything new.
        if (HeroToy.Of(prize.Json) != HeroToy.Of(null)) Toy.Show(prize.Json, ToyMood.Cheering);
        else Log.Error($"Unable to find {prize.Json} in resources");
    }
}
