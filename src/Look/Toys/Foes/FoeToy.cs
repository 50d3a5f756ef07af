using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// An empty vessel: nobody is home.
public sealed class FoeToy(string name, Model model, float height, float radius, bool hops = false)
{
    public static readonly IReadOnlyList<FoeToy> All =
    [
        new("RATTLE", new Model(model => Rattle.Build(model, club: false)), 1.2f, 0.4f),
        new("RATTLE_CLUB", new Model(model => Rattle.Build(model, club: true)), 1.2f, 0.4f),
        new("DRIP", new Model(Drip.Build), 0.9f, 0.55f, hops: true),
    ];

    public string Name => name;
    public Model Model => model;
    public float Height => height;
    public float Radius => radius;

    /// Alive: with its renderer, its animator and its puppet.
    public Node Create()
    {
        var renderer = new ModelRenderer(model);
        var puppet = new FoePuppet(renderer, hops);
        return new Node(name) { renderer, puppet.Animator, puppet };
    }
}
