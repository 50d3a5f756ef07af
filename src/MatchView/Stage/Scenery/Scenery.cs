using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Sound;
using Gorvash.Engine.World;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>How a stage looks. Within the outer walls only what blocks the way rises from the floor, and never so high that it hides a hero.</summary>
abstract class Scenery(StageLayout layout)
{
    /// <summary>Whoever stands right behind such a wall is seen from the ankles up.</summary>
    protected const float LowWall = 0.55f;

    /// <summary>How much of the surroundings the camera can see from within the walls.</summary>
    static readonly Vector2 SeenBefore = new(14, 7), SeenBehind = new(14, 11);

    public Vector2 Low => layout.Low - SeenBefore;
    public Vector2 High => layout.High + SeenBehind;

    public virtual Lighting Lighting => Lighting.Evening;

    protected StageLayout Layout => layout;

    public abstract void BuildArena(ModelBuilder model);

    public abstract void BuildSurroundings(ModelBuilder model);

    /// <summary>It is drawn only once, so triangles cost nothing here.</summary>
    public abstract void BuildFloor(ModelBuilder model);

    public virtual IEnumerable<FloorPlan.Dapple> Dapples() => [];

    /// <summary>Lamps, particles and sounds.</summary>
    public abstract IEnumerable<Node> Life();

    /// <summary>Each spot has dice of its own, so that the same things stand there at every level of detail.</summary>
    public static IEnumerable<(Vector2 At, Random Dice)> Spots(Vector2 low, Vector2 high, float spacing, float wobble)
    {
        for (float z = low.Y + 1; z < high.Y; z += spacing)
            for (float x = low.X + 1; x < high.X; x += spacing)
            {
                var dice = new Random((int)(x * 131) * 7919 + (int)(z * 173));
                yield return (new Vector2(x + dice.Wobble(wobble), z + dice.Wobble(wobble)), dice);
            }
    }

    /// <summary>The outer wall next to the camera, which must be as low as those inside.</summary>
    protected bool IsNear(StageLayout.Wall wall) => wall.Outer && wall.At.Y <= layout.Low.Y;

    protected bool IsFar(StageLayout.Wall wall) => wall.Outer && wall.At.Y >= layout.High.Y;

    /// <summary>The outer walls at the sides end where the other two begin.</summary>
    protected float LengthOf(StageLayout.Wall wall) =>
        wall.Outer && !IsNear(wall) && !IsFar(wall) ? wall.Length - 2 * wall.Thickness : wall.Length;

    protected static Node Placed(Node node, Vector2 at, float height)
    {
        node.LocalPosition = new Vector3(at.X, height, at.Y);
        return node;
    }

    /// <summary>What is heard while nobody fights: something that never stops, and over it now and then one of the voices.</summary>
    protected static Node Ambience(string bed, params string[] voices) => new("Ambience")
    {
        new SoundSource { Clip = bed, PlaysAtOnce = true, Loops = true },
        new Node("Voices") { new RandomizeAudioClip(voices), new SoundSource { Pause = (1, 5) } },
    };

    /// <summary>Specks that drift over the whole arena.</summary>
    protected Node Motes(Colour colour, Between rise, Between size) => Placed(new Node("Motes")
    {
        new Particles(new Emitter
        {
            Burst = 50, Rate = 22, Life = (3, 6), Radius = (0, (layout.High - layout.Middle).Length() + 4), Height = (0.5f, 3),
            Speed = (-0.3f, 0.3f), Rise = rise, Size = size, Growth = Emitters.Swell, Colours = colour, Solid = 0.2f,
        }) { PlaysAtOnce = true },
    }, layout.Middle, 0);
}
