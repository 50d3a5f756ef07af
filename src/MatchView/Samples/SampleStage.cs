using Autofac;
using Gorvash.Engine;

namespace Gorvash.MatchView;

/// The courtyard, for a sample that brings its own camera.
public static class SampleStage
{
    public static void Install(ContainerBuilder builder) => builder.RegisterModule<MatchLooksModule>();

    public static Node AddTo(Scene scene) => scene.Add(scene.Scope.Resolve<StageTemplates>().Make(StageTemplates.DefaultId));
}
