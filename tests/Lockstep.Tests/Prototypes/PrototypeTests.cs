/*
 * Checks how entities are built from JSON, both from prototypes and from the list in a map. Each
 * test puts its data into the assets of a Toy, makes a frame, and compares the components with
 * what the data says. Problems in the data do not throw: they go to toy.Logged, which the tests
 * read to see that good data is silent and bad data is named.
 */
namespace Gorvash.Lockstep.Tests;

public class PrototypeTests
{
    /// <summary>
    /// The derived prototype replaces only the fields it names: IsOpen comes from "plain", and
    /// Sizes becomes [3, 4]. In entity fields 1 stands for the new entity itself and 0 for none.
    /// </summary>
    [Fact]
    public void A_prototype_builds_on_its_base_and_every_entity_gets_collections_of_its_own()
    {
        using var toy = new Toy
        {
            Assets = """
                [ { "$type": "EntityPrototype", "Path": "plain", "Components": { "Tag": {}, "Bag": { "IsOpen": true, "Sizes": [1, 2] } } },
                  { "$type": "EntityPrototype", "Path": "fine", "Base": "plain", "View": "Sack",
                    "Components": { "Bag": { "Owner": 1, "Sizes": [3, 4], "Things": [1, 0], "Prices": { "Hearts": 1.5 } } } } ]
                """,
        };
        using var frame = toy.NewFrame();

        EntityRef first = frame.Create(AssetRef<EntityPrototype>.Static("fine")), second =
            frame.Create(AssetRef<EntityPrototype>.Static("fine"));
        // If the two shared their collections, destroying the first would spoil those of the
        // second, which are read below.
        frame.Destroy(first);

        var bag = frame.Get<Bag>(second);
        var sizes = bag.Sizes;
        Assert.Equal((true, second, 4, true), (bag.IsOpen, bag.Owner, sizes[1], frame.Has<Tag>(second)));
        Assert.Equal([second, EntityRef.None], frame.Resolve(bag.Things).Span.ToArray());
        Assert.Equal(FP.Ratio(3, 2), frame.Resolve(bag.Prices)[Suit.Hearts]);
        Assert.Equal("Sack", frame.Get<View>(second).Name(frame));
        Assert.Contains("[Hearts]: 1.5", frame.Dump());
        Assert.Empty(toy.Logged);
    }

    /// <summary>
    /// Here the numbers count the map's entities from 1: 2 is the one with the weight, 0 is none,
    /// and 9 does not exist, so it becomes none and is logged.
    /// </summary>
    [Fact]
    public void The_entities_of_a_map_refer_to_one_another_by_their_place()
    {
        using var toy = new Toy
        {
            MapPath = "yard",
            Assets = """
                [ { "$type": "Map", "Path": "yard", "Entities": [
                    { "Components": { "Bag": { "Things": [2, 0, 9] } } }, { "Components": { "Weight": { "Grams": 5 } } } ] } ]
                """,
        };
        using var frame = toy.NewFrame();

        var things = frame.Resolve(frame.Get<Bag>(new EntityRef(0, 1)).Things);
        Assert.Equal((5, EntityRef.None, EntityRef.None), (frame.Get<Weight>(things[0]).Grams, things[1], things[2]));
        Assert.Contains("no entity 9", Assert.Single(toy.Logged));
    }

    /// <summary>
    /// Each row puts one bad component in front of a good Weight. A prototype makes one entity, so
    /// Owner may be 0 or 1 but not 2. Keys of a dictionary are compared without regard to case,
    /// which makes "Hearts" and "hearts" the same key.
    /// </summary>
    [Theory]
    [InlineData(""" "Bga": {} """, "Bga: There is no such component. Did you mean \"Bag\"?")]
    [InlineData(""" "Bag": { "Onwer": 1 } """, "no field Onwer. Did you mean \"Owner\"?")]
    [InlineData(""" "Bag": { "Owner": 2 } """, "Bag.Owner: There is no entity 2")]
    [InlineData(""" "Bag": { "Sizes": [1, 2, 3] } """, "3 elements where 2")]
    [InlineData(""" "Bag": { "Things": 4 } """, "Bag.Things: A list")]
    [InlineData(""" "Bag": { "Prices": { "Spades": 1 } } """, "Spades")]
    [InlineData(""" "Bag": { "Prices": { "Hearts": 1, "hearts": 2 } } """, "twice")]
    [InlineData(""" "Bag": { "Prices": { "Hearts": "dear" } } """, "Bag.Prices.Hearts")]
    [InlineData(""" "Weight": { "Grams": 5 }, "Bag": {} """, "Weight: It is there twice")]
    public void Bad_data_is_named_and_the_entity_is_made_all_the_same(string component, string problem)
    {
        // With two dollar signs only double braces insert a value, and single ones stay JSON.
        // Weight comes last, so reading must go on after the bad part. In the last row it is the
        // second Weight.
        var components = $$"""{ {{component}}, "Weight": { "Grams": 5 } }""";
        using var toy = new Toy { Assets = $$"""[ { "$type": "EntityPrototype", "Path": "odd", "Components": {{components}} } ]""" };
        using var frame = toy.NewFrame();

        Assert.Equal(5, frame.Get<Weight>(frame.Create(AssetRef<EntityPrototype>.Static("odd"))).Grams);
        // Exactly one line is logged, and it names the prototype as well as the problem.
        Assert.Contains("'odd'", Assert.Single(toy.Logged));
        Assert.Contains(problem, toy.Logged[0]);
    }
}
