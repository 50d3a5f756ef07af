using Autofac;
using Gorvash.Engine;

namespace Gorvash.MatchView;

/// The whole stage, empty, from farther away than a match ever shows it.
public sealed class ArenaSample : ISample
{
    public string Name => "arena";

    public void Install(ContainerBuilder builder) => builder.RegisterModule<MatchLooksModule>();

    public void Build(Scene scene)
    {
        scene.Add(scene.Scope.Resolve<StageTemplates>().Make(StageTemplates.DefaultId));
        var camera = scene.Scope.Resolve<GameplayCameraService>().Camera;
        camera.Near = 20;
        camera.Far = 80;
        camera.Ink = 0.6f;
        camera.Aim(new(0, 0, -0.5f), 55, 47);
    }
}
