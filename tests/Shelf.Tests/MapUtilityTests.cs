/*
 * Copies the arena map, adds an entity that has been serialized and read back, and compares frames
 * built on the original and on the copy. The ground must give equally many triangles, and only the
 * copy may gain an entity.
 */
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Sim;
using Newtonsoft.Json.Linq;

namespace Gorvash.Shelf.Tests;

public class MapUtilityTests
{
    [Fact]
    public void A_map_that_has_travelled_has_the_same_ground_and_takes_more_entities_without_touching_its_original()
    {
        var assets = SimContent.Load();
        var original = (Map)assets.Find(SimContent.Arena.Id)!;
        var lamp = new EntityPrototype { Components = JObject.Parse("{ Transform2D: { Position: [1.5, 2] }, SpawnPoint: {} }") };

        var copy = MapUtility.CreateMapAsset(original);
        copy.Path = "Copy";
        MapUtility.AddEntityToMap(copy, Assert.Single(PrototypeUtility.DeserializePrototypes(PrototypeUtility.SerializePrototypes(lamp))));

        // FrameOn reads this variable when it is called, so the copy has to be among the assets
        // before the frames are made.
        assets = assets.With(copy);
        using Frame before = FrameOn(original), after = FrameOn(copy);
        Assert.Equal(original.Entities.Length + 1, copy.Entities.Length);
        Assert.Equal(before.NavMesh!.TriangleCount, after.NavMesh!.TriangleCount);
        // The entity count is passed along so that each entity is checked against the enlarged
        // map, not the original one.
        Assert.Empty(copy.Entities.SelectMany(entity => entity.Problems(after.Context, copy.Entities.Length)));

        Frame FrameOn(Map map) => new(new FrameContext(new MatchRules(new RuntimeConfig { Map = map }), 1, assets));
    }
}
