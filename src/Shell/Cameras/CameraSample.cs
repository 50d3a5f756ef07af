/*
 * Shows the camera service at work in a small scene. `Install` registers the camera, which is
 * created when it is first resolved. `Build` initialises it, sets its limits, and adds a walker, a
 * tour graph and a bar of buttons. The buttons for following, for dragging and for single views
 * disable the tour first. `CameraTicker` drives the service.
 */
using System.Numerics;
using Autofac;
using Gorvash.Engine.World;
using Gorvash.MatchView;

namespace Gorvash.Shell;

/// <summary>The courtyard under a camera that can be dragged and zoomed, with a hero to follow.</summary>
sealed class CameraSample : ISample
{
    const float Pitch = 55, Distance = 24, LapSeconds = 14, Lap = 6;

    static readonly MachineGraph TourGraph = new("demo/tour")
    {
        Heard = [],
        Variables = new Dictionary<string, Type> { ["Walker"] = typeof(Node) },
    };

    public string Name => "camera";

    public void Install(ContainerBuilder builder)
    {
        SampleStage.Install(builder);
        builder.Register(context => AddCamera(context.Resolve<Scene>())).As<ICameraService>().SingleInstance();
        builder.RegisterModule(new DemoGraphsModule(typeof(CameraSample).Assembly));
    }

    public void Build(Scene scene)
    {
        SampleStage.AddTo(scene);
        var camera = scene.Scope.Resolve<ICameraService>();
        camera.Initialize();
        camera.SetLimits(Marker(scene, new(-19, 0, -15)), Marker(scene, new(23, 0, 19)));

        var walker = AddWalker(scene);
        var tour = new Fsm(TourGraph) { IsManualUpdate = false };
        scene.Add(new Node("Owner") { new CameraTicker(camera), tour });
        tour.Initialize();
        tour.SetGameObject("Walker", walker);
        scene.Add(DemoBar.Build("DEMO_CAMERA", "DEMO_CAMERA_HINT",
            ("DEMO_TOUR", Tour),
            ("DEMO_FOLLOW", Follow),
            ("DEMO_FREE", Free),
            ("DEMO_CLOSE_UP", () => Show(walker.Position, zoom: 0)),
            ("DEMO_OVERVIEW", () => Show(Vector3.Zero, zoom: 1))));

        void Tour()
        {
            tour.Disable();
            tour.Enable();
        }

        void Follow()
        {
            tour.Disable();
            camera.LockOnElement(walker);
        }

        void Free()
        {
            tour.Disable();
            camera.Unlock();
        }

        void Show(Vector3 point, float zoom)
        {
            // A camera that is still locked on the walker would be pulled back to it by each tick
            // during the move.
            Free();
            camera.CenterOnPoint(point, zoom, duration: .8f);
        }
    }

    static CameraService AddCamera(Scene scene)
    {
        var camera = new Camera { Near = 4, Far = 80, Vignette = .5f };
        var bounds = new CameraBounds3d { Distance = Distance, CheckEngineUIItself = true };
        var zoom = new CameraBounds3dZoom { MinimumZoom = .55f };
        scene.Add(new Node("WorldCamera") { camera, bounds, zoom });
        camera.Aim(Vector3.Zero, Pitch, Distance);
        return new CameraService(bounds, zoom);
    }

    static Node Marker(Scene scene, Vector3 place) => scene.Add(new Node("Limit") { LocalPosition = place });

    static Node AddWalker(Scene scene)
    {
        var toy = scene.Add(HeroToy.Of("HERO_DIZ").Create().With(new Shadow(.6f)));
        // The speed on a circle with the radius `Lap`: 2π · 6 / 14, about 2.7 units per second.
        toy.Require<Animator>().SetFloat(HeroPuppet.Speed, MathF.Tau * Lap / LapSeconds);
        toy.Tween(LapSeconds, share =>
        {
            // At share 0 the walker is at (0, 0, 4.2) and heads for +X with a yaw of 90. At .25 it
            // is at (6, 0, 0) and heads for -Z with 180. The yaw gains one full turn per lap, so
            // the loop closes without a jump.
            var (sin, cos) = MathF.SinCos(share * MathF.Tau);
            toy.LocalPosition = new Vector3(sin, 0, cos * .7f) * Lap;
            toy.Yaw = 90 + share * 360;
        }).Eased(Ease.Linear).Looped(Tween.Forever);
        return toy;
    }
}

/// <summary>
/// The service isn't a component, so this one passes it the frame's time. Without these ticks,
/// dragging, gliding and following would not move the camera.
/// </summary>
sealed class CameraTicker(ICameraService camera) : Component
{
    protected override void OnLateUpdate() => camera.Tick(Clock.Delta);
}
