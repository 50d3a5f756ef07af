namespace Gorvash.Menus;

static class Medallions
{
    /// <summary>
    /// Builds the icon of a skill or attack on a disc. The returned node is the disc's rim, and its first child the disc.
    /// </summary>
    public static Node Of(Place place, Colour tone, out IconWidget icon, Colour? rim = null)
    {
        var radius = (int)place.SizeDelta.X / 2;
        return Panels.Plate("Medallion", Theme.Disc(radius), place, rim ?? Theme.Secondary).Holding(
            Panels.Plate("Inside", Theme.Disc(radius - 12), Place.Within(12), tone),
            Pictures.Named("medallion_shade", Place.Fill),
            Pictures.Icon(null, radius * 1.15f).As(out icon));
    }
}
