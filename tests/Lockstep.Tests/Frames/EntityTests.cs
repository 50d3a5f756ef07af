namespace Gorvash.Lockstep.Tests;

public class EntityTests
{
    static List<EntityRef> Pass(EntityFilter filter, Action<EntityRef>? each = null)
    {
        var visited = new List<EntityRef>();
        foreach (var entity in filter)
        {
            visited.Add(entity);
            each?.Invoke(entity);
        }

        return visited;
    }

    static EntityRef Weighing(Frame frame, int grams)
    {
        var entity = frame.Create();
        frame.Set(entity, new Weight(grams));
        return entity;
    }

    [Fact]
    public void A_destroyed_entity_is_gone_at_once_and_its_reference_never_names_another()
    {
        using var toy = new Toy();
        using var frame = toy.NewFrame();
        var first = Weighing(frame, 1);

        Assert.True(frame.Destroy(first));
        var second = Weighing(frame, 2);

        Assert.Equal(first.Index, second.Index);
        Assert.False(frame.Destroy(first) || frame.Has<Weight>(first) || frame.Set(first, new Weight(3)) || frame.Remove<Weight>(first));
        Assert.Equal(2, frame.Get<Weight>(second).Grams);
        Assert.False(frame.Exists(new EntityRef(-1, 1)) || frame.Exists(new EntityRef(9999, 1)) || frame.Exists(EntityRef.None));
    }

    [Fact]
    public void What_is_created_for_a_source_gets_the_same_reference_whatever_others_have_made_or_lost()
    {
        using var toy = new Toy();
        using var real = toy.NewFrame();
        using var guessed = new Frame(real.Context);
        var shot = new EntityPrototype();
        EntityRef hero = real.Create(), rival = real.Create(), foe = real.Create();
        guessed.CopyFrom(real);

        guessed.CreateFor(rival, shot);
        guessed.Create();
        guessed.Destroy(foe);

        // These are more shots than the source's lane has room for, so some must get indices in other lanes.
        var shots = Enumerable.Range(0, 80).Select(_ => real.CreateFor(hero, shot)).ToList();
        Assert.Equal(shots[0], guessed.CreateFor(hero, shot));
        Assert.Equal(80, shots.Distinct().Count(real.Exists));
    }

    [Fact]
    public void A_ref_survives_growth_and_is_harmless_after_its_entity_died()
    {
        using var toy = new Toy();
        using var frame = toy.NewFrame();
        EntityRef lives = Weighing(frame, 1), dies = Weighing(frame, 1);
        ref var kept = ref frame.Get<Weight>(lives);
        ref var stale = ref frame.Get<Weight>(dies);

        frame.Destroy(dies);
        var others = Enumerable.Range(0, 3000).Select(_ => Weighing(frame, 5)).ToList();
        (kept.Grams, stale.Grams) = (7, 99);

        Assert.Equal(7, frame.Get<Weight>(lives).Grams);
        Assert.All(others, other => Assert.Equal(5, frame.Get<Weight>(other).Grams));
    }

    [Fact]
    public void A_pass_goes_by_index_and_leaves_out_what_was_created_or_destroyed_during_it()
    {
        using var toy = new Toy();
        using var frame = toy.NewFrame();
        var entities = Enumerable.Range(0, 200).Select(i => Weighing(frame, i)).ToList();
        foreach (var entity in entities.Where(entity => entity.Index % 3 == 0)) frame.Set(entity, new Tag());

        Assert.Equal(entities.Where(entity => entity.Index % 3 == 0), Pass(frame.With<Weight, Tag>()));

        // Each step destroys the next entity, and a new one takes its index.
        var visited = Pass(frame.With<Weight>(), entity =>
        {
            frame.Destroy(entities[entity.Index + 1]);
            Weighing(frame, 0);
        });
        Assert.Equal(entities.Where(entity => entity.Index % 2 == 0), visited);
        Assert.Equal(200, frame.Count<Weight>());
    }

    [Fact]
    public void A_second_singleton_is_refused()
    {
        using var toy = new Toy();
        using var frame = toy.NewFrame();
        Assert.False(frame.TryGetSingleton<Sun>(out _));

        Assert.True(frame.Set(frame.Create(), new Sun(1)));
        Assert.False(frame.Set(frame.Create(), new Sun(2)));

        Assert.True(frame.TryGetSingleton<Sun>(out var sun));
        Assert.Equal(1, sun.Value.Heat);
        Assert.Contains("singleton", Assert.Single(toy.Logged));
    }

    [Fact]
    public void What_entities_free_is_used_again_so_the_frame_stops_growing()
    {
        using var toy = new Toy();
        using var frame = toy.NewFrame();
        var sizes = new List<int>();
        for (int round = 0; round < 300; round++)
        {
            var entity = frame.Create();
            ref var bag = ref frame.GetOrAdd<Bag>(entity);
            for (int i = 0; i < 100; i++) frame.Resolve(bag.Things).Add(entity);
            frame.Ensure(ref bag.Prices).Set(Suit.Hearts, 3);
            frame.Destroy(entity);
            frame.Advance([]);
            sizes.Add(frame.Size);
        }

        Assert.Single(sizes.Distinct());
    }

    record struct Padded(byte Small, long Large) : IComponent;

    [Fact]
    public void A_component_with_padding_is_refused() =>
        Assert.Contains("padding", Assert.Throws<InvalidOperationException>(() => new ComponentRegistry([typeof(Padded)])).Message);
}
