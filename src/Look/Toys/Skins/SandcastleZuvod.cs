/*
 * Derives a skin from Zuvod's toy, with Build as the delegate that makes it. Build takes the torso
 * and the face from Zuvod, and makes the keep in a head scope nested in the body scope. Turret
 * returns a shape standing on the origin, which Build moves into place for the middle and the
 * corners. Scallop adds its parts straight to the model, in the scope of the hand that Build opens
 * for it.
 */
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>Zuvod as a sandcastle with four turrets, a flag, and a scallop for a shield.</summary>
static class SandcastleZuvod
{
    const string Sand = "#F5CF88", Wet = "#C9964E", Sea = "#24B8D8", Deep = "#1780A8", Coral = "#FF6A5A", Shell = "#FFD8DC";

    public static readonly HeroToy Toy = Zuvod.Toy.InSkin("SANDCASTLE", Build, number: 1, tone: 0x5F8FE8, taller: 0.3f);

    static void Build(ModelBuilder model)
    {
        model.Legs(Zuvod.Rest, 0.22f, 0.38f, Wet, Sea, Deep, 0.14f, 1.16f);
        using var body = model.Body();
        Zuvod.Torso(model, Sand, Wet, belt: Sea);
        model.Arms(Zuvod.Rest, 0.40f, 0.80f, Sand, Coral, "#FFF4DC", 0.125f, 0.165f);
        using (model.InHand(Zuvod.Rest, -1)) Scallop(model);

        using var head = model.Head(Zuvod.Rest, 1.32f);
        var keep = Make.Turned(Sand, 28, 0, -0.40f, 0.50f, -0.40f, 0.43f, 0.24f, 0, 0.24f).Fade(Wet, Sand, -0.5f, -0.1f).Look(1, 0, 35);
        // The star is spun by 15 in place, moved out to 0.5, then swung by 48 round the keep to
        // about x = 0.37 and z = 0.33. The turrets start at 0.22, a little below the keep's top at
        // 0.24, so they leave no gap.
        model.Add(
            keep,
            Make.Hoop(0.44f, 0.04f, 0.1f, Sand, 28).Move(0, 0.22f, 0).Look(1, 0),
            Trimmings.Star(5, 0.14f, Coral).Turn(0, 0, 15).Move(0, -0.24f, 0.5f).Turn(0, 48),
            Turret(0.19f, 0.26f).Move(0, 0.22f, 0));
        // Starting at 45 puts the four turrets at the corners, the first at about x = 0.29 and z =
        // 0.29, and leaves the front free.
        model.Around(4, _ => Turret(0.135f, 0.15f).Move(0, 0.22f, 0.41f), firstTurn: 45);
        // The middle turret's tip is at 0.22 + 0.26 + 0.19 * 1.5 = 0.765. The pole starts below
        // that, at 0.66, so its foot is hidden in the roof, and the flag starts just above, at
        // 0.78. Sway is 0 at the pole and grows to about 0.04 at the flag's point.
        using (model.Crest(0.6f))
            model.Add(
                Make.Tube(6, 1, (0, 0.66f, 0, 0.02f), (0, 0.98f, 0, 0.018f)).Paint("#FFF4DC"),
                Make.Slab(Make.Soft(0, 0, 0.78f, 0.34f, 0.88f, 0, 0.98f), 0.045f, 0.012f).Sway(p => p.X * 0.12f).Paint(Coral));
        Zuvod.Face(model, keep, "#C8FFF4", "#2FD0D8");
    }

    /// <summary>
    /// The roof is wider than the wall, 1.25 times the radius against 0.9 at the top, so it
    /// overhangs. Its height also follows the radius, so a wider turret gets a taller roof.
    /// </summary>
    static Shape Turret(float radius, float height) => Make.Lathe(12,
        new(0, 0, Sand), new(radius, 0, Wet), new(radius * 0.9f, height, Sand), new(radius * 1.25f, height + 0.005f, Deep),
        new(radius * 1.2f, height + 0.03f, Sea), new(0, height + radius * 1.5f, "#7FE8F0")).Look(1, 0.1f, 35);

    static void Scallop(ModelBuilder model)
    {
        using var shell = model.At(-0.03f, -0.3f, 0.19f, -10, -18);
        // Seven ribs fan out from -42 to 42. They are raised before the Turn, so they swing about
        // the hinge at the bottom. The outer ones are shorter, 0.296 against 0.35, and lie 0.036
        // further back, which rounds the shell.
        for (int k = -3; k <= 3; k++)
            model.Add(Make.Ball(0.10f, 0.35f - 0.006f * k * k, 0.06f, 10, 8).Move(0, 0.36f, -0.012f * Math.Abs(k))
                .Fade("#FF8FA8", Shell, 0.1f, 0.6f).Turn(0, 0, k * 14).Look(0.8f, 0.7f));
        // The hinge covers the place where the lower ends of the ribs meet.
        model.Add(
            Make.Box(0.32f, 0.13f, 0.1f, 0.04f).Move(0, 0.02f, 0).Paint("#FF8FA8"),
            Make.Ball(0.075f, 12, 8).Move(0, 0.13f, 0.07f).Paint("#FFFFFF", 0.8f).Look(0.8f));
    }
}
