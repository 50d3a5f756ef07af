using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;

namespace Gorvash.MatchView;

/// <summary>Shows the souls that the player's hero earns. They fly to the hero, and only then does the counter include them.</summary>
sealed class GameplayEffectsUseCases
{
    readonly IParticlesEffectsService _effects;
    readonly ParticleEffectSoulSettings _settings;
    readonly IGorvashSoundService _sounds;
    readonly SoulsCounterWidget _counter;
    int _soulsInFlight;

    public GameplayEffectsUseCases(
        IParticlesEffectsService effects,
        GameplayParticleEffectEventsListener arrivals,
        ParticleEffectSoulSettings settings,
        IGorvashSoundService sounds,
        GameplayUISystem hud)
    {
        _effects = effects;
        _settings = settings;
        _sounds = sounds;
        _counter = hud.Header.SoulsCounter;
        arrivals.Arrived += OnParticleArrived;
    }

    public void AddSouls(int amount, Vector3 start, Node target)
    {
        var effect = _effects.SpawnAt(_settings.GetSoulType(amount), start + Vector3.UnitY * _settings.StartingOffsetY);
        effect.Play();
        if (effect is not ParticleEffectMagnetView soul) return;

        _soulsInFlight += amount;
        soul.SetAmount(amount);
        soul.StartFollow(target, _settings.HoldingTime);
    }

    /// <summary>Sets the counter to the match's total, without souls that are still flying to the hero. Called in every picture.</summary>
    public void RefreshHeaderSouls(int total) =>
        _counter.RefreshAnimated(Math.Min(total, Math.Max(_counter.SoulsAmount, total - _soulsInFlight)));

    void OnParticleArrived(ParticleEffectView effect)
    {
        if (effect is not ParticleEffectMagnetView soul || !ParticleUtils.IsSoul(soul.ParticleType)) return;

        _soulsInFlight -= (int)soul.Amount;
        if (!soul.Target.IsAlive()) return;

        _effects.SpawnAsChild(ParticleUtils.ToCollectableType(soul.ParticleType), soul.Target).Play();
        _sounds.PlaySound(eGameplaySound.SoulCollected, soul.Target, eGameplaySoundSource.LocalPlayer);
        _counter.AddFreshNewSouls(soul.Amount);
    }
}
