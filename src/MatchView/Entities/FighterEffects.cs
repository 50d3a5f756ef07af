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
    readonly Dictionary<string, ParticleEffectView> _skills = [];

    /// <summary>Autofac builds this function.</summary>
    public delegate FighterEffects Factory(EntityRef fighter, Node view);

    /// <summary>A view from a pool shows one fighter after another.</summary>
    public EntityRef Fighter { get; set; } = fighter;

    /// <summary>False if the state is shown already.</summary>
    public bool TryShow(eAlteredStateType type, Node spawnPoint)
    {
        if (_states.ContainsKey(type)) return false;

        var effect = _states[type] = effects.SpawnAt(ParticleUtils.ToAlteredState(type), spawnPoint.Position);
        effect.Follow(view);
        effect.Play();
        return true;
    }

    /// <summary>False if the state was not shown.</summary>
    public bool TryHide(eAlteredStateType type)
    {
        if (!_states.Remove(type, out var effect)) return false;
        effect.Stop();
        return true;
    }

    /// <summary>A state that is shown but is not there: it was only predicted, so no event will announce its end.</summary>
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

    /// <summary>A state that is there but is not shown: its end was only predicted, and no event will announce it again.</summary>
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

    /// <summary>A skill may act several times a second; its effect plays to its end before it plays again.</summary>
    void PlayOnView(string? effectId)
    {
        if (effectId is null or "" or ParticleUtils.NONE) return;
        if (_skills.TryGetValue(effectId, out var last) && last.IsPlayingOn(view)) return;

        var effect = _skills[effectId] = effects.SpawnAsChild(effectId, view);
        effect.Play();
    }
}

static class FightSounds
{
    /// <summary>The sound of a hit is the attacker's, and loudest when that is the local hero.</summary>
    public static void PlayImpact(this IGorvashSoundService sounds, SimulationRunner runner, EntityRef attacker, Vector3 position) =>
        sounds.PlaySound(runner.GetCharacterType(attacker), eCharacterSound.AttackImpact, position, runner.SoundSourceOf(attacker));

    public static eGameplaySoundSource SoundSourceOf(this SimulationRunner runner, EntityRef actor) =>
        runner.IsEntityLocalPlayer(actor) ? eGameplaySoundSource.LocalPlayer : eGameplaySoundSource.OtherPlayer;
}
