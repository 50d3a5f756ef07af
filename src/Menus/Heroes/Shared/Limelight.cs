namespace Gorvash.Menus;

/// <summary>A hero in the middle of the stage, as large as it gets: warm light behind it, and motes that rise around it.</summary>
static class Limelight
{
    static readonly UIEmitter Motes = new("particle_glow")
    {
        Burst = 16, Rate = 8, Life = (2.5f, 4.5f), FillsArea = true, Follows = true, Spread = 40, Speed = (16, 48), Size = (14, 34),
        Glow = .5f, Growth = new((0, 0), (.2f, 1), (.7f, 1), (1, 0)), Colours = Theme.Gilded.Bottom,
    };

    public static Node Build(out CharacterDisplayerWidget hero) => Panels.Stage("Limelight").Holding(
        Backdrops.Rays(Place.Centre(1500, 1500).Moved(0, -20), Theme.Coins.WithAlpha(.8f)),
        new Node("Motes", Place.Centre(620, 520).Moved(0, -40)) { new UIParticles(Motes) { PlaysAtOnce = true } },
        Displayers.OnPodium(Place.At(660, 780, 600, 260), toySize: 860, spins: true).As(out hero));
}
