namespace Gorvash.Engine.World;

/// <summary>
/// What a level of detail means for the world.
/// `Scale` is the size of the canvas against the picture; thinner outlines than `ThinnestOutline` are left out.
/// </summary>
sealed record Quality(float Scale, Fineness Fineness, bool Seams, bool LampsOnToys, bool LampsOnFloor = true, float ThinnestOutline = 0)
{
    public static readonly Quality Best = new(2, Fineness.Normal, Seams: true, LampsOnToys: true);
    public static readonly Quality High = new(1, Fineness.Normal, Seams: true, LampsOnToys: true);
    public static readonly Quality Medium = new(1, Fineness.Coarse, Seams: false, LampsOnToys: false);
    public static readonly Quality Low =
        new(0.75f, Fineness.Coarse, Seams: false, LampsOnToys: false, LampsOnFloor: false, ThinnestOutline: 2.1f);

    /// <summary>For toys seen from close by.</summary>
    public static readonly Quality Portrait = Best with { Fineness = Fineness.Fine };

    /// <summary>A very large window has points enough as it is, and four times as many would take most of a small card's memory.</summary>
    public static Quality Of(Picture picture) => picture.Detail switch
    {
        Detail.Best when picture.Width * picture.Height <= 2560 * 1600 => Best,
        Detail.Best or Detail.High => High,
        Detail.Medium => Medium,
        _ => Low,
    };

    /// <summary>Edges are softened afterwards where there are no spare points to average, but time for it.</summary>
    public bool SoftensEdges => Scale < 2 && Seams;
}
