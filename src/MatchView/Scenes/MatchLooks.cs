using Autofac;
using Gorvash.Look;

namespace Gorvash.MatchView;

public static class MatchLooks
{
    /// <summary>
    /// Starts building every mesh of a match but the arena's in the background. The earlier this is called, the less the first picture
    /// waits.
    /// </summary>
    public static void Prepare() => AsyncTask.Run(() =>
    {
        foreach (var hero in HeroToy.All) hero.Model.Prepare();
        foreach (var foe in FoeToy.All) foe.Model.Prepare();
        foreach (var model in DoorLook.All.Select(door => door.Piece).Concat(DoorSwitchView.Models)) model.Prepare();
        foreach (var booster in BoosterToy.All) booster.Model.Prepare();
        foreach (var blow in FoeAttackLooks.All) blow.Missile?.Prepare();
        foreach (var model in HeroAttacks.All.SelectMany(hero => hero.Models)) model.Prepare();
        BoosterSpawnerViewData.Plate.Prepare();
        Emitters.Shard.Prepare();
    });
}

/// <summary>What a match looks like: its templates, its effects and its camera.</summary>
sealed class MatchLooksModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<SkinTemplates>().SingleInstance();
        builder.RegisterType<EnemyTemplates>().SingleInstance();
        builder.RegisterType<AttackTemplates>().SingleInstance();

        builder.RegisterInstance(EffectTemplates.Settings);
        builder.RegisterInstance(new ParticleEffectSoulSettings());
        builder.RegisterType<ParticlesEffectsService>().As<IParticlesEffectsService>().SingleInstance();
        builder.RegisterType<GameplayParticleEffectEventsListener>().AsSelf().As<IParticlesEffectsEventsListener>().SingleInstance();

        builder.RegisterType<GameplayCameraService>().SingleInstance();
        builder.RegisterType<GameplayCameraEventsListener>().SingleInstance();
        builder.RegisterType<CameraProviderService>().SingleInstance();
    }
}
