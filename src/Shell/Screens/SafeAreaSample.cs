/*
 * Build gives the scene's screen a made-up device and fills the scene with one panel, whose fitter
 * keeps it clear of the notch while two buttons change the orientation and the symmetry.
 */
using Autofac;
using static Gorvash.Shell.ScreenOrientation;

namespace Gorvash.Shell;

/// <summary>Simulates a phone with a notch, and shows a panel that keeps clear of it.</summary>
sealed class SafeAreaSample : ISample
{
    /// <summary>
    /// The two boxes mirror each other: .08 is kept free at one end of x, or from .92 to 1 at the
    /// other.
    /// </summary>
    static readonly SimulatedDeviceData Phone = new("Notched phone",
        [new(LandscapeLeft, new Box(.08f, .05f, 1, 1)), new(LandscapeRight, new Box(0, .05f, .92f, 1))]);

    public string Name => "safe-area";

    public void Build(Scene scene)
    {
        var screen = scene.Scope.Resolve<DeviceScreen>();
        screen.Simulated = Phone;

        var numbers = Labels.Sentence("Numbers", Place.Centre(1100, 140), style: Theme.Number).As(out Label? label);
        var fitter = new SafeAreaFitter { DebugLabel = label, Offset = new(12) };
        var bar = DemoBar.Build("DEMO_SAFE_AREA", "DEMO_SAFE_AREA_HINT",
            ("DEMO_TURN", () => screen.Orientation = screen.Orientation == LandscapeLeft ? LandscapeRight : LandscapeLeft),
            ("DEMO_SYMMETRY", () => fitter.EnsureNotchSymmetry = !fitter.EnsureNotchSymmetry));
        scene.Add(new Node("Phone") { new Canvas(), Backdrops.Violet() }
            .Holding(Panels.Plate("Safe", Theme.Well, Place.Fill).With(fitter).Holding(numbers, bar)));
    }
}
