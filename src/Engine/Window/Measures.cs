namespace Gorvash.Engine;

/// <summary>
/// What one picture cost. `WorkMs` is our own work, from the input to the last prepared draw call.
/// `PictureMs` also includes the driver's time.
/// </summary>
readonly record struct PictureCost(float WorkMs, float PictureMs, int DrawCalls, long AllocatedBytes);

public readonly record struct Spread(double Median, double WorstOfHundred, double Mean)
{
    public static Spread Of(IEnumerable<double> values)
    {
        var sorted = values.Order().ToArray();
        if (sorted.Length == 0) return default;

        var worst = (int)Math.Ceiling(sorted.Length * 0.99) - 1;
        return new(Math.Round(sorted[sorted.Length / 2], 3), Math.Round(sorted[worst], 3), Math.Round(sorted.Average(), 3));
    }

    public override string ToString() => $"median {Median}, worst of a hundred {WorstOfHundred}, mean {Mean}";
}

/// <summary>What a run of pictures cost, each figure per picture.</summary>
public sealed record Measures(
    int Frames, string Size, Detail Detail, Spread WorkMs, Spread PictureMs, Spread DrawCalls, Spread AllocatedBytes)
{
    internal static Measures Of(List<PictureCost> costs, Picture last)
    {
        Spread Over(Func<PictureCost, double> figure) => Spread.Of(costs.Select(figure));

        return new(costs.Count, $"{last.Width}x{last.Height}", last.Detail,
            Over(cost => cost.WorkMs), Over(cost => cost.PictureMs), Over(cost => cost.DrawCalls), Over(cost => cost.AllocatedBytes));
    }
}
