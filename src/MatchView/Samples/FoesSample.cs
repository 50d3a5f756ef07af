using System.Numerics;
using Gorvash.Engine;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// Every foe on the floor of a match, beside a hero for scale: walking, and striking. In front of them, the boosters.
sealed class FoesSample() : RehearsalSample("foes", 2.1f)
{
    private protected override void Cast(Rehearsal stage)
    {
        float x = -10.2f;
        foreach (var toy in FoeToy.All.SkipLast(1))
        {
            x += toy.Radius * 1.1f + 0.25f;
            var walker = stage.Foe(toy, x, 2.2f, 140);
            walker.Node.GetInChildren<FoePuppet>()!.Treadmill = 2.2f;
            var striker = stage.Foe(toy, x * 0.88f, -1.9f, 190);
            Every(1.5f, striker.Node, striker.EnemyAnimations.Attack);
            x += toy.Radius * 1.1f + 0.25f;
        }

        stage.Hero(HeroToy.All[0], 0, 5.6f, 180, local: true);
        foreach (var (i, booster) in BoosterToy.All.Index())
        {
            var place = new Vector3(i * 2.2f - 3.3f, 0, -4.1f);
            stage.Node.Add(BoosterView.Template(booster)).LocalPosition = place;
            var plate = stage.Node.Add(BoosterSpawnerViewData.Template());
            plate.LocalPosition = place;
            plate.Require<BoosterSpawnerViewData>().SetIsBoosterInCooldown(false);
        }
    }
}
