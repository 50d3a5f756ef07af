using Autofac;
using Gorvash.Engine;

namespace Gorvash.MatchView;

/// <summary>The courtyard, for a sample that brings its own camera.</summary>
public static class SampleStage
{
    public static void Install(ContainerBuilder builder)
    {
        builder.RegisterModule<MatchLooksModule>();
        builder.RegisterType<StageTemplates>().SingleInstance();
    }

    public static Node AddTo(Scene scene) => scene.Add(scene.Scope.Resolve<StageTemplates>().Make(StageTemplates.DefaultId));
}

/// <summary>The whole stage, empty, from farther away than a match ever shows it.</summary>
abstract class StageSample(string name, string stageId) : ISample
{
    public string Name => name;

    public void Install(ContainerBuilder builder) => SampleStage.Install(builder);

    public void Build(Scene scene)
    {
        scene.Add(scene.Scope.Resolve<StageTemplates>().Make(stageId));
        var camera = scene.Scope.Resolve<GameplayCameraService>().Camera;
        camera.Near = 20;
        camera.Far = 100;
        camera.Ink = 0.6f;
        camera.Aim(new(0, 0, -1), 55, 62);
    }
}

sealed class CourtyardSample() : StageSample("arena", StageTemplates.DefaultId);

sealed class KilnyardSample() : StageSample("kilnyard", "Kilnyard");

sealed class MoonpondSample() : StageSample("moonpond", "Moonpond");
