/*
 * Build sets up the stage, the roundabout, a camera with an image effect, and a node whose
 * components publish the time of day and the mask planes. The buttons then only switch these
 * components, which the lambdas capture.
 */
using System.Numerics;
using Autofac;
using Gorvash.Engine.World;
using Gorvash.MatchView;

namespace Gorvash.Shell;

/// <summary>Five heroes on a roundabout in the courtyard: a day goes by, and four planes can cut away all but a square.</summary>
sealed class ShadersSample : ISample
{
    const int Riders = 5;
    const float Radius = 2.4f, MaskReach = 2.3f;

    public string Name => "shaders";

    public float ShotAfter => 3;

    public void Install(ContainerBuilder builder) => SampleStage.Install(builder);

    public void Build(Scene scene)
    {
        SampleStage.AddTo(scene);
        scene.Add(Roundabout());

        var camera = new Camera { Vignette = .5f };
        var effect = new CameraImageEffect("day-cycle");
        scene.Add(new Node("Camera") { camera, effect });
        camera.Aim(new Vector3(0, 0, .5f), pitch: 50, distance: 16);

        var day = new SetDayCycleTime();
        // The rotations turn each plane's upward normal towards the middle: -90 about z turns it
        // to +x for the plane at -x. Together they enclose a square 4.6 wide.
        var mask = new SetMaskPlanes(
            new(new(-MaskReach, 0, 0), new(0, 0, -90)),
            new(new(MaskReach, 0, 0), new(0, 0, 90)),
            new(new(0, 0, -MaskReach), new(90, 0, 0)),
            new(new(0, 0, MaskReach), new(-90, 0, 0)))
        {
            Enabled = false,
        };
        scene.Add(new Node("Globals") { day, mask });

        scene.Add(DemoBar.Build("DEMO_SHADERS", "DEMO_SHADERS_HINT",
            ("DEMO_DAY", () => day.IsAnimated = !day.IsAnimated),
            ("DEMO_MIDNIGHT", StopAtMidnight),
            ("DEMO_EFFECT", () => effect.Enabled = !effect.Enabled),
            ("DEMO_MASK", () => mask.Enabled = !mask.Enabled)));

        // The clock has to stop first, or its next update would overwrite the 0. Its elapsed time
        // is kept, so DEMO_DAY resumes from there.
        void StopAtMidnight()
        {
            day.IsAnimated = false;
            day.OnDayProgressChanged(0);
        }
    }

    static Node Roundabout()
    {
        var roundabout = new Node("Roundabout") { new Rotate(Vector3.UnitY, rotationSpeed: 24) };
        foreach (var (index, hero) in HeroToy.All.Take(Riders).Index())
        {
            // Without the cast, integer division would put all heroes at 0. Hero 1 gets .2, or 72
            // degrees: x 2.28, z .74 and yaw 162.
            var share = index / (float)Riders;
            var (sin, cos) = MathF.SinCos(share * MathF.Tau);
            var toy = roundabout.Add(hero.Create().With(new Shadow(.6f)));
            toy.LocalPosition = new Vector3(sin, 0, cos) * Radius;
            toy.Yaw = 90 + share * 360;
            toy.Require<Animator>().SetFloat(HeroPuppet.Speed, 1);
        }
        return roundabout;
    }
}
