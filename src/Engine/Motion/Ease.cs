namespace Gorvash.Engine.Motion;

public enum Ease
{
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InCirc, OutCirc, InOutCirc,
    InExpo, OutExpo, InOutExpo,
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce,
}

public static class Eases
{
    /// <summary>With this overshoot, a Back ease goes 10 % beyond its goal before it settles.</summary>
    public const float UsualOvershoot = 1.70158f;

    /// <summary>
    /// Turns `t`, the share of the time that has passed, into eased progress from 0 to 1.
    /// Back and Elastic eases leave that range on the way.
    /// </summary>
    public static float At(this Ease ease, float t, float overshoot = UsualOvershoot)
    {
        if (t <= 0) return 0;
        if (t >= 1) return 1;
        if (ease == Ease.Linear) return t;

        // The values of each family are In, Out, InOut, in this order. Out and InOut are computed by mirroring In.
        var form = (ease - Ease.InSine) % 3;
        var inward = ease - form;
        return form switch
        {
            0 => In(inward, t, overshoot),
            1 => 1 - In(inward, 1 - t, overshoot),
            _ => t < 0.5f ? In(inward, 2 * t, overshoot) / 2 : 1 - In(inward, 2 - 2 * t, overshoot) / 2,
        };
    }

    static float In(Ease ease, float t, float overshoot) => ease switch
    {
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.InQuad => t * t,
        Ease.InCubic => t * t * t,
        Ease.InCirc => 1 - MathF.Sqrt(1 - t * t),
        Ease.InExpo => MathF.Pow(2, 10 * (t - 1)),
        Ease.InBack => t * t * ((overshoot + 1) * t - overshoot),
        Ease.InElastic => MathF.Pow(2, 10 * (t - 1)) * MathF.Cos((t - 1) * MathF.Tau / 0.3f),
        _ => 1 - Bounce(1 - t),
    };

    static float Bounce(float t)
    {
        var (middle, height) =
            (t * 2.75f) switch { < 1 => (0, 0), < 2 => (1.5f, 0.75f), < 2.5f => (2.25f, 0.9375f), _ => (2.625f, 0.984375f) };
        var fromMiddle = t * 2.75f - middle;
        return fromMiddle * fromMiddle + height;
    }
}
