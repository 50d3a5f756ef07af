using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// How a hero uses its body for its ultimate.
enum Feat { Twirl, Blast, Pour, Leap, Charge, Whirl, Hover }

// These poses keep no time of their own. They show the moment that they are told, so one that is taken back leaves nothing behind.
public sealed partial class HeroPuppet
{
    /// How far the wind-up has come, from 0 to 1; and the seconds and the share that have passed of the ultimate itself.
    public const string WindUp = "WindUp", DefinitiveSeconds = "DefinitiveSeconds", DefinitiveShare = "DefinitiveShare";

    static readonly Curve Kick = new((0, 1), (0.12f, 1), (0.3f, -0.2f), (0.45f, 0));

    void ShowUltimate()
    {
        if (Animator.GetBool(InDefinitive)) Perform(Animator.GetFloat(DefinitiveSeconds), Animator.GetFloat(DefinitiveShare));
        else if (Animator.GetFloat(WindUp) is > 0 and var share) Gather(share);
    }

    /// Those who blow swell up; all others crouch. Everybody trembles.
    void Gather(float share)
    {
        var force = Sums.Smooth(0, 0.7f, share);
        Goal[Joints.Body].Turn.Z += 7 * share * MathF.Sin(_time * 60);
        Goal[Joints.Crest].Stretch += new Vector3(0.25f * force);
        Shut(0.6f * force);

        if (_hero.Feat is Feat.Blast or Feat.Pour)
        {
            Goal[Joints.Body].Stretch += new Vector3(0.3f, 0.1f, 0.3f) * force;
            Goal[Joints.Body].Turn.X -= 16 * force;
            return;
        }

        Stretch(Joints.Whole, (_hero.Feat == Feat.Leap ? -0.45f : -0.26f) * force);
        Goal[Joints.Body].Turn += new Vector3(8, _hero.Feat is Feat.Twirl or Feat.Whirl ? -50 : 0, 0) * force;
    }

    void Perform(float seconds, float share)
    {
        var kick = Kick.Evaluate(seconds);
        switch (_hero.Feat)
        {
            case Feat.Twirl:
                Goal[Joints.Body].Turn.Y += 360 * Sums.Smooth(0, 0.35f, seconds);
                Goal[Joints.Whole].Move.Y += 0.4f * MathF.Max(0, kick);
                Goal[Joints.Crest].Stretch += new Vector3(0.3f + 0.04f * MathF.Sin(_time * 14));
                break;

            case Feat.Blast:
                Goal[Joints.Whole].Move += new Vector3(0, 0.2f, -0.45f) * MathF.Max(0, kick);
                Goal[Joints.Crest].Stretch += new Vector3(0.5f * kick);
                Stretch(Joints.Whole, 0.25f * kick);
                break;

            case Feat.Pour:
                Goal[Joints.Body].Turn.X += 30 * kick;
                Goal[Joints.Head].Turn.X += 24 * kick;
                Stretch(Joints.Whole, 0.2f * kick);
                break;

            case Feat.Leap:
                Goal[Joints.Whole].Move.Y += 9 * share * (1 - share);
                Goal[Joints.Body].Turn.Y += 360 * Sums.Smooth(0.1f, 0.85f, share);
                Goal[Joints.Body].Move.Y += 0.45f * (1 - share);
                Spread(40);
                break;

            case Feat.Charge:
                Goal[Joints.Whole].Turn.X += 32;
                Goal[Joints.Head].Turn.X -= 14;
                Goal[Joints.Crest].Stretch += new Vector3(0.2f, 0.6f, 0.2f);
                foreach (var side in Sums.Sides) Swing(side, 0, -70);
                break;

            case Feat.Whirl:
                Goal[Joints.Body].Turn.Y += 360 * Sums.Smooth(0, 0.4f, seconds);
                Stretch(Joints.Whole, 0.08f + 0.2f * kick);
                Spread(15);
                break;

            case Feat.Hover:
                Goal[Joints.Whole].Move.Y += 0.45f + 0.1f * MathF.Sin(seconds * 5);
                Goal[Joints.Cloth].Stretch += new Vector3(0.35f + 0.12f * MathF.Sin(seconds * 16), 0.1f, 0.1f);
                Stretch(Joints.Whole, 0.2f * kick);
                Spread(25);
                break;
        }
    }

    void Spread(float degrees)
    {
        foreach (var side in Sums.Sides) Reach(side, degrees, 0.1f);
    }
}
