using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Look;
using Gorvash.Sim;
using static Gorvash.Client.eGameplaySound;
using static Gorvash.MatchView.ParticleUtils;

namespace Gorvash.MatchView;

/// <summary>The sounds of effects and attacks, by the id of their look. Others are silent, or their owner plays the sound.</summary>
static class EffectSounds
{
    public static readonly Dictionary<string, eGameplaySound> ById = new()
    {
        [ToAlteredState(eAlteredStateType.Burn)] = FireDamage,
        [ToAlteredState(eAlteredStateType.Cold)] = ColdDamage,
        [ToAlteredState(eAlteredStateType.Frozen)] = Freeze,
        [ToAlteredState(eAlteredStateType.Paralyzed)] = ElectrifiedLoop,
        [ToAlteredState(eAlteredStateType.Sticky)] = Sticky,
        [ToAlteredState(eAlteredStateType.Toxic)] = ToxicExplosion,
        [ToAlteredState(eAlteredStateType.Cursed)] = Cursed,
        ["SKILL_FIRE_RING"] = RingOfFireLoop,
        ["SKILL_FROST_RING"] = RingOfIceLoop,
        ["SKILL_LIGHTNING"] = Lighting,
        ["SKILL_BURST"] = ExplosiveAttack,
        ["SKILL_ZAP"] = ElectricAttack,
        ["SKILL_SHATTER"] = Freeze,
        ["SKILL_STEAM"] = PotionHeal,
    };

    static EffectSounds()
    {
        foreach (var blow in FoeToy.All.SelectMany(foe => foe.Blows)) ById.Add(blow.Parts is null ? blow.Id + "_END" : blow.Id, blow.Sound);
    }

    public static Node WithSoundOf(this Node look, string id)
    {
        if (ById.TryGetValue(id, out var sound))
            look.Add(new SpawnSound(sound, isLoop: sound is RingOfFireLoop or RingOfIceLoop or ElectrifiedLoop));
        return look;
    }
}
