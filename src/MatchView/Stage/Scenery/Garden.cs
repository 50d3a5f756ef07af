using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// <summary>The plants, stones and ponds outside the walls.</summary>
sealed class Garden(StageLayout layout, Vector2 low, Vector2 high)
{
    const float Spacing = 2;

    static readonly string[] Blooms = ["#F090B4", "#F8EBCB", "#A890F0", "#F4C850"];

    /// <summary>One on each side, near enough to be seen from the corners in which heroes start.</summary>
    public (Vector2 At, float Radius)[] Ponds { get; } =
    [
        (new(layout.Low.X - 4.6f, layout.Low.Y + 5.5f), 2.7f),
        (new(layout.High.X + 4.8f, layout.High.Y - 4.5f), 2.8f),
    ];

    /// <summary>How far a place is from the nearest water; negative in it.</summary>
    public float FromWater(Vector2 place) => Ponds.Min(pond => Vector2.Distance(place, pond.At) - pond.Radius);

    /// <summary>How far a place is from the edge of the walk that winds round the walls; negative on it.</summary>
    public float FromWalk(Vector2 place) =>
        MathF.Abs(layout.Outside(place) - 2.2f - 2.4f * Sums.Noise(place.X * 0.16f, place.Y * 0.16f, 4)) - 0.62f;

    /// <summary>Returns the colour of the flowers at a place. Flowers close to each other have the same colour.</summary>
    public static string BloomAt(Vector2 place) =>
        Blooms[(int)(Sums.Noise(place.X * 0.19f, place.Y * 0.19f, 14) * 9) % Blooms.Length];

    public void Build(ModelBuilder model)
    {
        foreach (var (at, random) in Scenery.Spots(low, high, Spacing, wobble: 1.5f))
        {
            float far = layout.Outside(at);
            if (far < 1.3f || FromWater(at) < 0.7f || FromWalk(at) < 0.4f) continue;

            // A tree before the near wall would stand between the camera and the fight.
            bool roomForTree = far > (at.Y < layout.Low.Y ? 4.6f : 3) && FromWater(at + Vector2.UnitY) > 1.6f;
            using var place = model.At(at.X, 0, at.Y, turnY: 180);
            Plant(model, random, roomForTree, far, BloomAt(at));
        }

        var dice = new Random(5);
        foreach (var (at, radius) in Ponds)
            for (float turn = 0; turn < MathF.Tau; turn += dice.Between(0.3f, 0.9f))
            {
                using var bank = model.At(at.X + MathF.Cos(turn) * radius, 0, at.Y + MathF.Sin(turn) * radius,
                    size: dice.Between(0.7f, 1.1f));
                if (dice.NextDouble() < 0.5) Props.Stones(model, dice);
                else Greenery.Reeds(model, dice);
            }
    }

    static void Plant(ModelBuilder model, Random random, bool roomForTree, float far, string bloom)
    {
        if (roomForTree && random.NextDouble() < 0.1 + far * 0.03)
        {
            Greenery.Tree(model, random, random.Between(1.5f, 2.1f));
            return;
        }
        switch (random.NextDouble())
        {
            case < 0.08: Greenery.Bush(model, random, random.Between(0.8f, 1.25f)); break;
            case < 0.24: Greenery.Bush(model, random, random.Between(0.8f, 1.1f), bloom); break;
            case < 0.46: Greenery.Tulips(model, random, bloom); break;
            case < 0.54: Greenery.Fern(model, random); break;
            case < 0.63: Greenery.Mushrooms(model, random); break;
            case < 0.70: Props.Stones(model, random); break;
            case < 0.74: Props.Crystals(model, random, 1); break;
            case < 0.79: Props.Jars(model, random); break;
            case < 0.83: Masonry.Ruin(model, random, random.Between(0.9f, 1.5f)); break;
            case < 0.88: Props.BirdBath(model); break;
        }
    }
}
