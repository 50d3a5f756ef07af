using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>The effects that stay on one hero or enemy: one for each altered state, and those of skills.</summary>
sealed class FighterEffects(
    EntityRef fighter, Node view, SimulationRunner runner, IParticlesEffectsService effects, GorvashGameStaticModel gameData)
{
    readonly OrderedDictionary<eAlteredStateType, ParticleEffectView> _states = [];

    /// <summary>The last effect of each id that ends by itself: those of skills, and those of altered states that are over.</summary>
    readonly Dictionary<string, ParticleEffectView> _passing = [];

    /// <summary>Creates the effects of one fighter. Autofac implements this delegate.</summary>
    public delegate FighterEffects Factory(EntityRef fighter, Node view);

    /// <summary>The fighter that the view shows now. It changes when the view is reused from a pool.</summary>
    public EntityRef Fighter { get; set; } = fighter;

    /// <summary>Shows the effect of an altered state. Returns false if it is already shown.</summary>
    public bool TryShow(eAlteredStateType type, Node spawnPoint)
    {
        if (_states.ContainsKey(type)) return false;

        var effect = _states[type] = effects.SpawnAt(ParticleUtils.ToAlteredState(type), spawnPoint.Position);
        effect.Follow(view);
        effect.Play();
        return true;
    }

    /// <summary>Lets the effect of an altered state fade out. Returns false if it wasn't shown.</summary>
    public bool TryHide(eAlteredStateType type)
    {
        if (!_states.Remove(type, out var effect)) return false;
        effect.FadeOut();
        _passing[effect.ParticleType] = effect;
        return true;
    }

    /// <summary>Finds a state that is shown although it isn't active. It was only predicted, so no event announces its end.</summary>
    public bool TryFindMistake(out eAlteredStateType type)
    {
        foreach (var shown in _states.Keys)
        {
            type = shown;
            if (runner.TryGetAlteredState(Fighter, shown, out var state) && !state.IsActive) return true;
        }
        type = default;
        return false;
    }

    /// <summary>Finds an active state that isn't shown. Only its end was predicted, so no event announces it again.</summary>
    public bool TryFindOversight(out eAlteredStateType type)
    {
        var frame = runner.CurrentPredictedFrame;
        type = default;
        if (!frame.TryGet<AlteredStatesController>(Fighter, out var controller)) return false;
        foreach (var state in frame.Resolve(controller.Value.AlteredStatesDict))
        {
            type = state.Key;
            if (state.Value.IsActive && !_states.ContainsKey(type)) return true;
        }
        return false;
    }

    public bool TryGetAny(out eAlteredStateType type)
    {
        type = _states.Count > 0 ? _states.GetAt(0).Key : default;
        return _states.Count > 0;
    }

    public void OnSkillApplied(string skillId) => PlayOnView(gameData.GetSkill(skillId)?.particleOnApply);

    public void OnSkillAppliedTo(string skillId) => PlayOnView(gameData.GetSkill(skillId)?.particleOnApplyTarget);

    /// <summary>Lets effects end where the fighter fell. Otherwise they would jump to the next one that gets its view.</summary>
    public void Leave()
    {
        foreach (var effect in _passing.Values)
            if (effect.IsPlayingOn(view)) effect.Follow(null);
    }

    /// <summary>Plays a skill's effect, unless it is still playing on this view. A skill may act several times a second.</summary>
    void PlayOnView(string? effectId)
    {
        if (effectId is null or "" or ParticleUtils.NONE) return;
        if (_passing.TryGetValue(effectId, out var last) && last.IsPlayingOn(view)) return;

        var effect = _passing[effectId] = effects.SpawnAsChild(effectId, view);
        effect.Play();
    }
}

static class FightSounds
{
    /// <summary>Plays the attacker's sound of a hit, which is loudest if the attacker is the local hero.</summary>
    public static void PlayImpact(this IGorvashSoundService sounds, SimulationRunner runner, EntityRef attacker, Vector3 position) =>
        sounds.PlaySound(runner.GetCharacterType(attacker), eCharacterSound.AttackImpact, position, runner.SoundSourceOf(attacker));

    public static eGameplaySoundSource SoundSourceOf(this SimulationRunner runner, EntityRef actor) =>
        runner.IsEntityLocalPlayer(actor) ? eGameplaySoundSource.LocalPlayer : eGameplaySoundSource.OtherPlayer;
}
