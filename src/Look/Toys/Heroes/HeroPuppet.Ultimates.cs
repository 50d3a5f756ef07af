using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Look;

public sealed partial class HeroPuppet
{
    /// <summary>
    /// Names of values in the animator: the progress of the wind-up from 0 to 1, and how much of the ultimate
    /// itself has passed, in seconds and as a share.
    /// </summary>
    public const string WindUp = "WindUp", DefinitiveSeconds = "DefinitiveSeconds", DefinitiveShare = "DefinitiveShare";

    static readonly Curve KickCurve = new((0, 1), (0.12f, 1), (0.3f, -0.2f), (0.45f, 0));

    /// <summary>
    /// Returns the strength of the jolt with which an ultimate starts: 1, then a little below 0, and 0 from half a second on.
    /// </summary>
    internal static float Kick(float seconds) => KickCurve.Evaluate(seconds);

    internal void Spread(float degrees)
    {
        foreach (var side in Sums.Sides) Reach(side, degrees, 0.1f);
    }

    void ShowUltimate()
    {
        if (Animator.GetBool(InDefinitive))
            _hero.Feat.Perform(this, Animator.GetFloat(DefinitiveSeconds), Animator.GetFloat(DefinitiveShare));
        else if (Animator.GetFloat(WindUp) is > 0 and var share)
            Gather(share);
    }

    /// <summary>Shows the wind-up of the ultimate. Every hero trembles; whether it swells up or crouches depends on its `Feat`.</summary>
    void Gather(float share)
    {
        var force = Sums.Smooth(0, 0.7f, share);
        Goal[Joints.Body].Turn.Z += 7 * share * MathF.Sin(Time * 60);
        Goal[Joints.Crest].Stretch += new Vector3(0.25f * force);
        Shut(0.6f * force);

        if (_hero.Feat.Swells)
        {
            Goal[Joints.Body].Stretch += new Vector3(0.3f, 0.1f, 0.3f) * force;
            Goal[Joints.Body].Turn.X -= 16 * force;
            return;
        }

        Stretch(Joints.Whole, -_hero.Feat.Crouch * force);
        Goal[Joints.Body].Turn += new Vector3(8, -_hero.Feat.TurnsBack, 0) * force;
    }
}
