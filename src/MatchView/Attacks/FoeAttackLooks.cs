using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// Shows the foes' blows. Whatever is about to hurt is a coral ring.
static class FoeAttackLooks
{
    public static IEnumerable<FoeBlow> All => FoeToy.All.SelectMany(foe => foe.Blows);

    public static IEnumerable<ParticleSetup> Effects() =>
        All.Select(blow => new ParticleSetup(blow.Id + "_END", () => new AttackEffectView(size => size.X / 2).With(blow.End), 2));

    public static Node Visual(this FoeBlow blow)
    {
        var visual = new Node(blow.Id) { new AttackViewData { ScaleMask = new Vector3(0.5f), EndParticles = blow.Id + "_END" } };
        foreach (var part in blow.Parts?.Invoke() ?? [Fuse(blow)]) visual.Add(part);
        return visual;
    }

    static FuseView Fuse(FoeBlow blow) => new() { Missile = blow.Missile, ReleaseHeight = blow.ReleaseHeight, Charge = blow.Charge };
}
