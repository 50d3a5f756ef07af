using System.Reflection;

namespace Gorvash.Sim.Tests;

/// <summary>Tests the code that is generated for components, events and signals.</summary>
public class DeclarationTests
{
    static readonly Type[] GameTypes = typeof(MatchRules).Assembly.GetTypes();

    [Fact]
    public void Every_component_is_registered_in_ordinal_order()
    {
        var declared = GameTypes.Where(type => type.IsAssignableTo(typeof(IComponent))).OrderBy(type => type.Name, StringComparer.Ordinal);

        Assert.Equal(declared, ComponentSetup.Types);
    }

    [Fact]
    public void Event_ids_are_dense()
    {
        var ids = GameTypes.Select(type => type.GetCustomAttribute<EventAttribute>()).OfType<EventAttribute>()
            .Select(found => found.Id).ToList();

        Assert.Equal(Enumerable.Range(0, ids.Count), ids.Order());
    }

    [Fact]
    public void Hashes_start_from_the_seed_and_fold_the_fields()
    {
        EntityRef first = new(2, 1), second = new(3, 5);
        var shop = new ShopRelics();
        shop.Relics[2] = "a";
        const int Empty = 67 * 961;

        Assert.Equal(947, new SpawnPoint().GetHashCode());
        Assert.Equal(Empty, default(QStringUtf8_27).GetHashCode());
        Assert.Equal(179 * 31, default(AssetRef<CharacterData>).GetHashCode());
        Assert.Equal(127, new EventStartGameplay().GetHashCode());
        Assert.Equal(353, new EventTutorialStartLastPhase().GetHashCode());
        Assert.Equal(37 * 961 + 31 * (2 * 59209 + 1) + 3 * 59209 + 5, new EventAttackCreated(first, second).GetHashCode());
        Assert.Equal(461 * 31 + (Empty * 31 + Empty) * 31 + Empty + 31 + 'a', shop.GetHashCode());
        // Fields are hashed in the order of their names, not of their declaration: Interval, IsPaused, TimeLeft.
        Assert.Equal(((509 * 31 + 7) * 31 + 1) * 31 + 9,
            new Timer { IsPaused = true, Interval = FP.FromRaw(7), TimeLeft = FP.FromRaw(9) }.GetHashCode());
    }

    [Fact]
    public void Synced_events_wait_for_the_verified_frame()
    {
        using var match = new TestMatch(new PresenceSystem());
        match.Tick(verified: false);

        match.Frame.Events.EntityDamaged(default, 5, default);
        match.Frame.Events.StickerSend(default, 2);

        Assert.Equal([new EventStickerSend(default, 2)], match.Events);
    }

    [Fact]
    public void Adding_a_component_allocates_only_the_lists_that_are_missing()
    {
        using var match = new TestMatch(new PresenceSystem());
        var frame = match.Frame;
        var entity = frame.Create();
        var ignored = frame.NewList<EntityRef>();

        frame.Set(entity, new Attack { IgnoredEntities = ignored });

        var attack = frame.Get<Attack>(entity);
        Assert.Equal(ignored, attack.IgnoredEntities);
        Assert.Equal((true, true, false),
            (attack.AlteredStates.IsAllocated, attack.AttackTypes.IsAllocated, attack.StatEffects.IsAllocated));
    }

    [Fact]
    public void A_destroyed_entity_leaves_no_collection_behind()
    {
        using var match = new TestMatch(new PresenceSystem());
        var frame = match.Frame;

        int SizeAfter(int rounds)
        {
            for (var i = 0; i < rounds; i++)
            {
                var entity = match.Fighter();
                StatsHelper.AddModifier(frame, entity, entity, entity, new StatEffect { StatType = EStatType.Defense });
                frame.Ensure(ref frame.GetOrAdd<Attack>(entity).StatEffects).Add(default);
                frame.Ensure(ref frame.GetOrAdd<BoosterSpawnersManager>(entity).BoosterSpawnersForXPlayers[2].BoosterSpawners).Add(entity);
                frame.Destroy(entity);
                match.Tick();
            }
            return frame.Size;
        }

        Assert.Equal(SizeAfter(3), SizeAfter(200));
    }
}
