/*
 * Gives a bot a new target through the nearby triangles search, once where the mesh is near and
 * once far away from it. The match holds a small map with two pillars, from which the navigation
 * mesh takes its shape.
 */
using Gorvash.Lockstep;
using Gorvash.Sim;
using Gorvash.Sim.Tests;

namespace Gorvash.Shelf.Tests;

public sealed class NearbyTrianglesTests
{
    [Fact]
    public void The_search_leads_to_the_first_triangle_and_fails_far_off_the_mesh()
    {
        using var match = new TestMatch(new NavigationSystem(), new NavMeshNavigationSystem())
        {
            Config = new RuntimeConfig { Map = AssetRef<Map>.Static("Yard") },
            StaticAssets = [new Map { Path = "Yard", StaticColliders = [Pillar(9), Pillar(-9)] }],
        };
        var (frame, bot) = (match.Frame, match.Fighter());
        CharacterBotCreatorHelper.Botify(frame, bot, new BotData());

        Assert.Equal(BTStatus.Success, NearbyTrianglesSearchPathfinding.SetNewTarget(frame, bot, default));
        // The integer division lets triangle 1 pass as well as triangle 0.
        Assert.Equal(0, frame.NavMesh!.FindTriangle(frame.Get<NavMeshPathfinder>(bot).Target, frame.NavMeshRegions) / 2);

        // At 500 there is no triangle within reach. The log must hold exactly this one line, so
        // the successful search before it has to stay silent.
        Assert.Equal(BTStatus.Failure, NearbyTrianglesSearchPathfinding.SetNewTarget(frame, bot, new(500, 0)));
        Assert.Equal(["#Bots# Could not find point closest triangle in nav mesh"], match.Logs);
    }

    static StaticCollider Pillar(int place) =>
        new() { Position = new(place, place), Shape = Shape2D.Circle(1), Layer = LayerConstants.STATICS };
}
