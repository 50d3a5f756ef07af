using System.Numerics;

namespace Gorvash.MatchView;

/// An effect of an attack. `fit` turns the attack's size into the effect's. It may be placed on the floor below the attack.
sealed class AttackEffectView(Func<Vector3, float> fit, float leastHeight = 0) : ParticleEffectView
{
    protected override void PlayInternal()
    {
        Node.LocalScale = new Vector3(fit(Node.LocalScale));
        if (Node.Position.Y < leastHeight / 2) Node.Position = Node.Position with { Y = leastHeight };
    }
}
