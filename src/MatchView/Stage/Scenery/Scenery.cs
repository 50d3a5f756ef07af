using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Sound;
using Gorvash.Engine.World;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>The look of a stage. Within the outer walls, only obstacles rise from the floor, and never so high as to hide a hero.</summary>
abstract class Scenery(StageLayout layout)
{
    /// <summary>Height of walls that don't hide heroes. A hero right behind such a wall is visible from the ankles up.</summary>
    protected const float LowWall = 0.55f;

    /// <summary>How far the camera can see beyond the walls, along x and z: on the near side and on the far side.</summary>
    static readonly Vector2 SeenBefore = new(14, 7), SeenBehind = new(14, 11);

    public Vector2 Low => layout.Low - SeenBefore;
    public Vector2 High => layout.High + SeenBehind;

    public virtual Lighting Lighting => Lighting.Evening;

    protected StageLayout Layout => layout;

    public abstract void BuildArena(ModelBuilder model);

    public abstract void BuildSurroundings(ModelBuilder model);

    /// <summary>Builds the floor. It is drawn only once, so the number of triangles doesn't matter.</summary>
    public abstract void BuildFloor(ModelBuilder model);

    public virtual IEnumerable<FloorPlan.Dapple> Dapples() => [];

    /// <summary>Lamps, particles and sounds.</summary>
    public abstract IEnumerable<Node> Life();

    /// <summary>
    /// Returns the points of an irregular grid.
    /// Each has its own random numbers, so that the same objects stand there at every level of detail.
    /// </summary>
    public static IEnumerable<(Vector2 At, Random Dice)> Spots(Vector2 low, Vector2 high, float spacing, float wobble)
    {
        for (float z = low.Y + 1; z < high.Y; z += spacing)
            for (float x = low.X + 1; x < high.X; x += spacing)
            {
                var dice = new Random((int)(x * 131) * 7919 + (int)(z * 173));
                yield return (new Vector2(x + dice.Wobble(wobble), z + dice.Wobble(wobble)), dice);
            }
    }

    /// <summary>Whether this is the outer wall nearest to the camera, which must be as low as the inner walls.</summary>
    protected bool IsNear(StageLayout.Wall wall) => wall.Outer && wall.At.Y <= layout.Low.Y;

    protected bool IsFar(StageLayout.Wall wall) => wall.Outer && wall.At.Y >= layout.High.Y;

    /// <summary>Returns the length to build. The outer walls at the sides are shortened to end where the other two begin.</summary>
    protected float LengthOf(StageLayout.Wall wall) =>
        wall.Outer && !IsNear(wall) && !IsFar(wall) ? wall.Length - 2 * wall.Thickness : wall.Length;

    protected static Node Placed(Node node, Vector2 at, float height)
    {
        node.LocalPosition = new Vector3(at.X, height, at.Y);
        return node;
    }

    /// <summary>Creates the background sounds of an arena: the first one plays all the time, and now and then one of the others.</summary>
    protected static Node Ambience(string[] sounds) => new("Ambience")
    {
        new SoundSource { Clip = sounds[0], PlaysAtOnce = true, Loops = true },
        new Node("Voices") { new RandomizeAudioClip(sounds[1..]), new SoundSource { Pause = (1, 5) } },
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
