using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// An empty vessel: nobody is home. Foes are things from the kitchen and the shed, with an ember where a hero has its light.
/// Their colours are dull, so that the heroes stand out of any crowd; only the Piggy may shine.
public sealed class FoeToy(string name, Action<ModelBuilder> recipe, string colour, float height, float radius)
{
    public static readonly IReadOnlyList<FoeToy> All =
    [
        Rattle.Toy, Drip.Toy, Mite.Toy, Skitter.Toy, Crock.Toy, Lobber.Toy, Sleet.Toy, Wick.Toy, Puffcap.Toy, Thimble.Toy, Piggy.Toy,
        Kiln.Toy, Rattle.Hatchling,
    ];

    /// The enemy's id, which is also its view and its icon.
    public string Name => name;

    public Model Model { get; } = new(recipe);

    /// Of what is left when it breaks.
    public Colour Colour { get; } = Colour.Hex(colour);

    public float Height => height;
    public float Radius => radius;

    internal Gait Gait { get; init; } = new();
    internal Entrance Entrance { get; init; }
    internal Strike Strike { get; init; }

    /// Null for a name that no foe has.
    public static FoeToy? Find(string? name) => All.FirstOrDefault(foe => foe.Name == name);

    /// Alive: with its renderer, its animator and its puppet.
    public Node Create()
    {
        var renderer = new ModelRenderer(Model);
        var puppet = new FoePuppet(renderer, this);
        return new Node(name) { renderer, puppet.Animator, puppet };
    }
}
