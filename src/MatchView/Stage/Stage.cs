using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// <summary>The meshes and the floor of a scenery. The constructor starts building the meshes in the background.</summary>
sealed class Stage
{
    const float Cell = 7;

    readonly Scenery _scenery;
    readonly Model _arena, _surroundings;
    readonly FloorPlan _floor;

    public Stage(Scenery scenery)
    {
        _scenery = scenery;
        _arena = new Model(scenery.BuildArena, Cell).Prepare();
        _surroundings = new Model(scenery.BuildSurroundings, Cell).Prepare();
        _floor = new FloorPlan(scenery.Low, scenery.High, scenery.BuildFloor, [_arena, _surroundings], [.. scenery.Dapples()])
        {
            Lighting = scenery.Lighting,
        };
    }

    public void PrepareFloor() => _floor.Prepare();

    public void ForgetFloor() => _floor.Forget();

    public Node Create()
    {
        var stage = new Node("Stage")
        {
            new Ground(_floor),
            new ModelRenderer(_arena) { Material = { Outline = 2.1f, Rim = 0.25f } },
            new ModelRenderer(_surroundings) { Material = { Outline = 1.8f, Rim = 0.3f } },
        };
        foreach (var node in _scenery.Life()) stage.Add(node);
        return stage;
    }
}
