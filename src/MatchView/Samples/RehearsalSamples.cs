using System.Numerics;
using Autofac;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView;

abstract class RehearsalSample(string name, float shotAfter) : ISample
{
    public string Name => name;
    public float ShotAfter => shotAfter;

    public void Install(ContainerBuilder builder) => SampleStage.Install(builder);

    public void Build(Scene scene) => Cast(Rehearsal.Begin(scene));

    private protected abstract void Cast(Rehearsal stage);

    private protected static void Every(float seconds, Node node, Action act, float first = 0) =>
        node.Sequence().AppendCallback(act).AppendInterval(seconds).Looped(-1).Delayed(first);
}

/// <summary>Every hero's basic attack.</summary>
sealed class AttacksSample() : RehearsalSample("attacks", 2.72f)
{
    /// <summary>Positions of the three rows along z, between the walls of the arena.</summary>
    static readonly float[] Lanes = [6.2f, 2.2f, -2.6f];

    private protected override void Cast(Rehearsal stage)
    {
        foreach (var (i, toy) in HeroToy.All.Index())
        {
            var shot = HeroAttacks.Of(toy).Sample;
            var hero = stage.Hero(toy, i % 3 * 6.6f - 9.2f, Lanes[i / 3], 90, local: i == 0);
            Every(shot.Then.Length > 0 ? 1.2f : 0.4f, hero.Node, () => stage.Attack(hero, shot, hostile: i > 0),
                shot.Speed > 0 ? 0 : 0.22f);
        }
    }
}

/// <summary>The skins that have an attack of their own, under their shields.</summary>
sealed class SkinAttacksSample() : RehearsalSample("skin-attacks", 2.72f)
{
    private protected override void Cast(Rehearsal stage)
    {
        var looks = AttackLook.All.Select(look => look.Id).ToHashSet();
        var row = 0;
        foreach (var skin in HeroToy.Skins)
        {
            var usual = HeroAttacks.Of(skin).Sample;
            var shot = usual with { Attack = $"{skin.SkinId}.{usual.Attack}" };
            if (!looks.Contains(shot.Attack)) continue;

            var hero = stage.Hero(skin, -5, 5.6f - row++ * 4, 90, local: true);
            stage.Effects.SpawnAsChild(hero.ParticlesShieldIdle, hero.Node).Play();
            Every(.4f, hero.Node, () => stage.Attack(hero, shot, hostile: false), shot.Speed > 0 ? 0 : .22f);
        }
    }
}

/// <summary>Every skin beside its hero, as the match's camera sees them: from the front, from the side and from behind.</summary>
sealed class SkinsInArenaSample() : RehearsalSample("skin-arena", 1)
{
    private protected override void Cast(Rehearsal stage)
    {
        foreach (var (column, hero) in HeroToy.All.Index())
            foreach (var (row, toy) in HeroToy.Skins.Where(skin => skin.HeroId == hero.HeroId).Prepend(hero).Index())
                stage.Hero(toy, column * 2 - 8, 4.8f - row * 4, 180 + (column + row) % 3 * 70);
    }
}

/// <summary>What can happen to a toy: altered states, shields, healing, souls and deaths.</summary>
sealed class EffectsSample() : RehearsalSample("effects", 2.15f)
{
    private protected override void Cast(Rehearsal stage)
    {
        eAlteredStateType[] states =
        [
            eAlteredStateType.Burn, eAlteredStateType.Cold, eAlteredStateType.Frozen, eAlteredStateType.Paralyzed,
            eAlteredStateType.Sticky, eAlteredStateType.Toxic, eAlteredStateType.Cursed, eAlteredStateType.VoziPsv,
        ];
        foreach (var (i, state) in states.Index())
        {
            var hero = stage.Hero(HeroToy.All[i], i * 2.6f - 9.1f, 2.4f, 180);
            stage.Effects.SpawnAsChild(ParticleUtils.ToAlteredState(state), hero.Node).Play();
            if (state == eAlteredStateType.Frozen) hero.EntityHighlightEffect.HightlightActivate(eEntityHightlightState.Frozen);
        }

        var shielded = stage.Hero(HeroToy.All[5], -8, -2.6f, 170, local: true);
        stage.Effects.SpawnAsChild(shielded.ParticlesShieldIdle, shielded.Node).Play();
        var healed = stage.Hero(HeroToy.All[8], -5, -2.6f, 180);
        var hurt = stage.Hero(HeroToy.All[1], -2.4f, -2.6f, 180);
        stage.Hero(HeroToy.All[6], 8.5f, -1, 200).Node.GetInChildren<CharacterMaterialController>()!.SetInvisibleMaterial();

        Every(2, stage.Node, () => stage.Effects.SpawnAsChild(ParticleUtils.HEAL, healed.Node).Play(), 1.7f);
        Every(2, stage.Node, () =>
        {
            hurt.CharacterAnimations.Hit();
            hurt.EntityShaker.Shake();
            hurt.EntityHighlightEffect.HighlightPingPong(eEntityHightlightState.Damage);
            stage.Effects.SpawnAt(ParticleUtils.CHARACTER_DEATH, new Vector3(2, 0, -2.8f)).Play();
            stage.Effects.SpawnAt(ParticleUtils.ENEMY_DEATH, new Vector3(6, 0, -2.6f)).Play();
        });
        Every(2, stage.Node, () =>
        {
            var soul = (ParticleEffectMagnetView)stage.Effects.SpawnAt(ParticleUtils.ENEMY_SOUL_BLUE, new Vector3(3, 1, 0));
            soul.Play();
            soul.StartFollow(shielded.TargetPoint);
        });
    }
}

/// <summary>Heroes who would be lost to sight: behind a boss, behind big foes, behind each other, and behind a wall.</summary>
sealed class HiddenSample() : RehearsalSample("hidden", 1)
{
    private protected override void Cast(Rehearsal stage)
    {
        var (kiln, crock, lobber) = (FoeToy.Find("Kiln")!, FoeToy.Find("Crock")!, FoeToy.Find("Lobber")!);
        foreach (var (i, hero) in HeroToy.All.Index())
        {
            var (x, z) = (i % 5 * 4 - 8, i < 5 ? 4.4f : -1.6f);
            stage.Hero(hero, x, z, 180, local: i % 2 == 0);
            if (i % 3 == 0) stage.Foe(kiln, x + .3f, z - 1.3f, 200);
            else if (i % 3 == 2) stage.Hero(HeroToy.All[(i + 4) % HeroToy.All.Count], x + .2f, z - .9f, 180);
            else
            {
                stage.Foe(crock, x - .4f, z - .7f, 160);
                stage.Foe(lobber, x + .4f, z - .8f, 200);
            }
        }
    }
}

/// <summary>
/// Effects that are too short to be judged in a match, each at three moments: a shield's start, hit and end, and a resurrection.
/// Below them are the altered states for which the sample `effects` has no room.
/// </summary>
sealed class MomentsSample() : RehearsalSample("moments", 2)
{
    private protected override void Cast(Rehearsal stage)
    {
        (string Id, bool Shielded, float Seconds)[] kinds =
        [
            (SkinViewData.ShieldActivate + SkinViewData.DefaultShield, true, 0.1f),
            (SkinViewData.ShieldHit + SkinViewData.DefaultShield, true, 0.07f),
            (SkinViewData.ShieldDeactivate + SkinViewData.DefaultShield, false, 0.1f),
            (ParticleUtils.CHARACTER_RESURRECTED, false, 0.22f),
        ];
        for (int i = 0; i < kinds.Length * 3; i++)
        {
            var (id, shielded, seconds) = kinds[i / 3];
            var hero = stage.Hero(HeroToy.All[5], i % 6 * 3.6f - 9, i < 6 ? 6.2f : 2.2f, 180);
            if (shielded) stage.Effects.SpawnAsChild(hero.ParticlesShieldIdle, hero.Node).Play();
            Every(2, hero.Node, () => stage.Effects.SpawnAsChild(id, hero.Node).Play(), ShotAfter - seconds * (i % 3 + 1));
        }

        eAlteredStateType[] states =
        [
            eAlteredStateType.Red, eAlteredStateType.Blue, eAlteredStateType.Green, eAlteredStateType.DuziDefi, eAlteredStateType.Ridadez,
        ];
        foreach (var (i, state) in states.Index())
        {
            var hero = stage.Hero(HeroToy.All[i], i * 2.2f - 7.7f, -2.6f, 180);
            stage.Effects.SpawnAsChild(ParticleUtils.ToAlteredState(state), hero.Node).Play();
        }
    }
}

/// <summary>Every foe on the floor of a match, beside a hero for scale: walking, and striking. In front of them, the boosters.</summary>
sealed class FoesSample() : RehearsalSample("foes", 2.1f)
{
    private protected override void Cast(Rehearsal stage)
    {
        // However many foes there are, the row is as wide as the window.
        float x = -10.2f, stretch = 19.6f / FoeToy.All.Sum(toy => toy.Radius + 0.23f);
        foreach (var toy in FoeToy.All)
        {
            var halfRoom = (toy.Radius + 0.23f) * stretch / 2;
            x += halfRoom;
            var walker = stage.Foe(toy, x, 2.2f, 140);
            walker.Node.GetInChildren<FoePuppet>()!.Treadmill = 2.2f;
            var striker = stage.Foe(toy, x * 0.88f, -1.9f, 190);
            Every(1.5f, striker.Node, striker.EnemyAnimations.Attack);
            x += halfRoom;
        }

        stage.Hero(HeroToy.All[0], 0, 5.6f, 180, local: true);
        foreach (var (i, booster) in BoosterToy.All.Index())
        {
            var place = new Vector3((i - (BoosterToy.All.Count - 1) / 2f) * 2.2f, 0, -4.1f);
            stage.Node.Add(BoosterView.Template(booster)).LocalPosition = place;
            var plate = stage.Node.Add(BoosterSpawnerViewData.Template());
            plate.LocalPosition = place;
            plate.Require<BoosterSpawnerViewData>().SetIsBoosterInCooldown(false);
        }
    }
}
