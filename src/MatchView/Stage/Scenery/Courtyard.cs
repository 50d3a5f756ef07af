using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// An old yard of warm stone in a garden that has run wild. Within the walls, only what blocks the way rises from the floor.
sealed class Courtyard
{
    enum Crown { Fire, Crystals, Moss }

    const float Cell = 7, OuterHeight = 1.2f, LowHeight = 0.55f, PostHeight = 1.05f;

    /// How much of the garden the camera can see from within the walls.
    static readonly Vector2 SeenBefore = new(16, 8.5f), SeenBehind = new(16, 14.5f);

    readonly StageLayout _layout;
    readonly FloorPlan _floor;

    public Courtyard(StageLayout layout)
    {
        _layout = layout;
        Vector2 low = layout.Low - SeenBefore, high = layout.High + SeenBehind;
        var garden = new Garden(layout, low, high);
        Stone = new Model(Build, Cell).Prepare();
        Green = new Model(garden.Build, Cell).Prepare();
        _floor = new FloorPlan(low, high, new Model(new Floor(layout, garden, low, high).Build), [Stone, Green], Dapples(low, high));
    }

    public Model Stone { get; }
    public Model Green { get; }

    public Node Create()
    {
        var stage = new Node("Stage")
        {
            new Ground(_floor),
            new ModelRenderer(Stone) { Material = { Outline = 2.1f, Rim = 0.25f } },
            new ModelRenderer(Green) { Material = { Outline = 1.8f, Rim = 0.3f } },
        };
        foreach (var post in _layout.Posts)
            if (Light(CrownOf(post)) is { } light) stage.Add(light).LocalPosition = new Vector3(post.At.X, PostHeight + 0.6f, post.At.Y);
        stage.Add(Motes()).LocalPosition = new Vector3(_layout.Middle.X, 0, _layout.Middle.Y);
        return stage;
    }

    /// Fires burn in the middle; farther out, each corner differs from the next, so that one knows where one is.
    Crown CrownOf(StageLayout.Post post)
    {
        var way = post.At - _layout.Middle;
        return way.Length() < 6 ? Crown.Fire : way.X * way.Y > 0 ? Crown.Crystals : Crown.Moss;
    }

    static Node? Light(Crown crown) => crown switch
    {
        Crown.Fire => new Node("Fire")
        {
            new Lamp(Colour.Rgb(0xFF9A40, 0.9f), 3.6f) { Flicker = 0.3f },
            new Particles(Emitters.Rising(Motif.Disc, Palette.Gold, 5, 0.055f)
                with { Radius = (0, 0.3f), Height = 0.3f }) { PlaysAtOnce = true },
        },
        Crown.Crystals => new Node("Crystals")
        {
            new Lamp(Colour.Rgb(0x8A6BFF, 0.9f), 3),
            new Particles(Emitters.Rising(Motif.Spark, Palette.Violet, 2, 0.2f)
                with { Height = (-0.3f, 0.6f), Rise = 0.3f }) { PlaysAtOnce = true },
        },
        _ => null,
    };

    /// Pollen in the sun.
    Node Motes() => new("Motes")
    {
        new Particles(new Emitter
        {
            Burst = 30, Rate = 14, Life = (3, 6), Radius = (0, (_layout.High - _layout.Middle).Length() + 4), Height = (0.5f, 3),
            Speed = (-0.3f, 0.3f),
            Rise = (0, 0.25f), Size = (0.05f, 0.09f), Growth = Emitters.Swell, Colours = Colour.Rgb(0xFFF0B0, 0.8f), Solid = 0.2f,
        }) { PlaysAtOnce = true },
    };

    void Build(ModelBuilder model)
    {
        var random = new Random(3);
        foreach (var wall in _layout.Walls)
        {
            using var place = model.At(wall.At.X, 0, wall.At.Y, turnY: wall.Yaw);

            // The wall nearest to the camera is low, or it would hide whoever stands behind it.
            bool near = wall.Outer && wall.At.Y <= _layout.Low.Y, far = wall.Outer && wall.At.Y >= _layout.High.Y;
            float height = wall.Outer && !near ? OuterHeight : LowHeight;

            // Those at the sides end where the other two begin.
            float length = wall.Outer && !near && !far ? wall.Length - 2 * wall.Thickness : wall.Length;
            Masonry.Wall(model, random, length, wall.Thickness, height);
            if (wall.Outer) Adorn(model, random, length, wall.Thickness, height, towers: !near, banners: far);
        }
        foreach (var post in _layout.Posts)
        {
            using var place = model.At(post.At.X, 0, post.At.Y, turnY: 180);
            Masonry.Post(model, post.Radius, PostHeight);
            using var top = model.At(0, PostHeight, 0);
            switch (CrownOf(post))
            {
                case Crown.Fire: Props.Brazier(model); break;
                case Crown.Crystals: Props.Crystals(model, random, 0.8f); break;
                default: Greenery.Bush(model, random, 0.62f, blossom: "#F0A8BE"); break;
            }
        }
    }

    /// Along an outer wall: a tower every few steps, and banners or jars between them.
    static void Adorn(ModelBuilder model, Random random, float length, float thickness, float height, bool towers, bool banners)
    {
        int bays = Math.Max(1, (int)(length / 5.2f));
        float bay = (length - thickness) / bays, first = (thickness - length) / 2;
        for (int i = 0; i <= bays; i++)
        {
            if (towers && (banners || (i > 0 && i < bays)))
                using (model.At(first + i * bay, 0, 0)) Masonry.Tower(model, random, thickness + 0.16f, height + 0.6f);
            if (i == bays) break;

            float middle = first + (i + 0.5f) * bay;
            if (banners)
                foreach (int side in Sums.Sides)
                    using (model.At(middle + side * 0.95f, height - 0.1f, -thickness / 2, turnY: 180))
                        Masonry.Banner(model, gold: side == (i % 2 == 0 ? 1 : -1));
            if (i % 2 == 1)
                using (model.At(middle + random.Wobble(1.5f), height + 0.1f, 0, size: 0.8f)) Props.Jars(model, random);
        }
    }

    /// Shade along the walls and in the garden, sun in the middle.
    List<FloorPlan.Dapple> Dapples(Vector2 low, Vector2 high)
    {
        var random = new Random(21);
        List<FloorPlan.Dapple> dapples = [];
        for (int leaf = 0; leaf < (high.X - low.X) * (high.Y - low.Y) * 3.4f; leaf++)
        {
            var at = random.Within(low, high);
            float depth = _layout.Outside(at) + 9 * (Sums.Noise(at.X * 0.3f, at.Y * 0.3f, 31) - 0.5f);
            if (depth > random.Between(-2.6f, 1)) dapples.Add(new(at, random.Between(0.16f, 0.42f), random.Between(0, 180)));
        }
        return dapples;
    }
}
