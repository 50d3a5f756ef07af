using System.Numerics;
using Autofac;
using Gorvash.Client.Toys;

namespace Gorvash.Client.MatchView;

public static class MatchLooks
{
    /// Starts building every mesh of a match in the background. The earlier this is called, the less the first picture waits.
    public static void Prepare() => AsyncTask.Run(() =>
    {
        StageTemplates.Prepare();
        foreach (var hero in HeroToy.All) hero.Model.Prepare();
        foreach (var foe in FoeToy.All) foe.Model.Prepare();
        foreach (var model in new[] { Shots.Feather, Shots.Ember, Shots.Wine, Shots.Ball, Shots.Spell, Shots.Shard, Bomb.Model })
            model.Prepare();
    });

    /// From the feet of a toy of this height to just above its head, as the match camera shows it, in units of the screen's layout.
    internal static Vector2 Above(float height) => new(0, 34 + height * 72);
}

/// What a match looks like: its templates, its effects and its camera.
public sealed class MatchLooksModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<SkinTemplates>().SingleInstance();
        builder.RegisterType<EnemyTemplates>().SingleInstance();
        builder.RegisterType<AttackTemplates>().SingleInstance();
        builder.RegisterType<StageTemplates>().SingleInstance();

        builder.RegisterInstance(EffectTemplates.Settings);
        builder.RegisterInstance(new ParticleEffectSoulSettings());
        builder.RegisterType<ParticlesEffectsService>().As<IParticlesEffectsService>().SingleInstance();
        builder.RegisterType<GameplayParticleEffectEventsListener>().AsSelf().As<IParticlesEffectsEventsListener>().SingleInstance();

        builder.RegisterType<GameplayCameraService>().SingleInstance();
        builder.RegisterType<GameplayCameraEventsListener>().SingleInstance();
        builder.RegisterType<CameraProviderService>().SingleInstance();
    }
}
