namespace Gorvash.Lockstep.Tests;

public class SnapshotTests
{
    /// <summary>Creates, fills and destroys entities at random, so that the state of the allocator matters.</summary>
    static void Churn(Frame frame)
    {
        var created = frame.Create();
        ref var bag = ref frame.GetOrAdd<Bag>(created);
        for (int i = frame.RNG.Next(0, 9); i > 0; i--) frame.Resolve(bag.Things).Add(created);
        foreach (var entity in frame.With<Bag>())
        {
            frame.Globals<ToyGlobals>().Total += entity.Version;
            if (frame.RNG.Next(0, 90) == 0) frame.Destroy(entity);
        }
    }

    static Toy Churning(int players = 2) => new() { Systems = () => [new EachTick(Churn)], Players = players };

    static Frame Run(Frame frame, int ticks)
    {
        for (int i = 0; i < ticks; i++) frame.Advance([]);
        return frame;
    }

    [Fact]
    public void A_copy_and_a_loaded_snapshot_go_on_as_the_original_does()
    {
        using var toy = Churning();
        using var original = Run(toy.NewFrame(), 200);
        original.Advance([new PlayerTick(true, Data: PlayerData.Decode(toy, PlayerData.Encode([1, 2], actorId: 7)))]);
        original.AddAsset(new Recipe { Path = "soup", Minutes = FP.FromRaw(12345), Side = AssetRef<Recipe>.Dynamic("bread") });
        original.SetParcel(1, [9, 8, 7]);

        // The copy has used more memory than the original, so there is old data behind the part that is overwritten.
        using var copy = Run(new Frame(original.Context), 900);
        copy.CopyFrom(original);
        using var loaded = Frame.Load(toy.NewContext(), original.Save());

        Assert.Equal(12345, loaded.Find(AssetRef<Recipe>.Dynamic("soup"))!.Minutes.Raw);
        Assert.Equal(7, loaded.PlayerData(0)!.ActorId);
        Assert.Equal([9, 8, 7], loaded.Parcel(1).ToArray());
        Assert.Single(new[] { original, copy, loaded }.Select(frame => Run(frame, 400).Dump()).Distinct());
    }

    [Fact]
    public void What_a_copy_changes_stays_out_of_the_original_and_shows_in_its_checksum()
    {
        using var toy = Churning();
        using var original = Run(toy.NewFrame(), 20);
        using var copy = new Frame(original.Context);
        ulong before = original.Checksum();
        Action[] changes =
            [() => copy.RNG.Next(), () => copy.SetParcel(0, [1]), () => copy.AddAsset(new Recipe { Path = "soup" }), () => copy.Create()];

        Assert.All(changes, change =>
        {
            copy.CopyFrom(original);
            Assert.Equal(before, copy.Checksum());
            change();
            Assert.NotEqual(before, copy.Checksum());
            Assert.Equal(before, original.Checksum());
        });
    }

    [Fact]
    public void A_damaged_or_foreign_snapshot_is_refused()
    {
        using Toy toy = Churning(), other = Churning(players: 1);
        using var frame = Run(toy.NewFrame(), 20);
        byte[] saved = frame.Save(), flipped = [.. saved];
        flipped[saved.Length / 2] ^= 1;

        Assert.All([flipped, saved[..^1], saved[..3], []], bytes => Assert.Throws<WireException>(() => Frame.Load(frame.Context, bytes)));
        Assert.Throws<WireException>(() => Frame.Load(other.NewContext(), saved));
    }
}
