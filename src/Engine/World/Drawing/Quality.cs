namespace Gorvash.Engine.World;

/// <summary>
/// How the world is drawn at a level of detail. `Scale` is the size of the canvas relative to the picture.
/// Outlines thinner than `ThinnestOutline` are left out.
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

    /// <summary>
    /// Returns the quality for a picture. Very large windows get `High` instead of `Best`:
    /// they have enough pixels as it is, and four times as many would take most of a small graphics card's memory.
    /// </summary>
    public static Quality Of(Picture picture) => picture.Detail switch
    {
        Detail.Best when picture.Width * picture.Height <= 2560 * 1600 => Best,
        Detail.Best or Detail.High => High,
        Detail.Medium => Medium,
        _ => Low,
    };

    /// <summary>
    /// Whether edges are smoothed afterwards. At a scale of 2, averaging the pixels does that already, and low detail has no time for it.
    /// </summary>
    public bool SoftensEdges => Scale < 2 && Seams;
}
