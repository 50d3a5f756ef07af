namespace Gorvash.Sim;

/// <summary>Draws the relics that the shop offers a hero: new ones that the hero may have, and upgrades of those that it has.</summary>
[AssetKind(317)]
public sealed class ShopListGenerator : Asset
{
    /// <summary>Number of relics in an offer, three at most.</summary>
    public FP RelicsToCreate;
    public List<QStringUtf8_27> RelicsAllowed = [];

    /// <summary>Draws an offer. A fuller inventory makes upgrades likelier. If too few relics are left, some places stay empty.</summary>
    public ShopRelics GenerateShopList(Frame frame, EntityRef hero, int phase)
    {
        var offer = new ShopRelics();
        if (!frame.TryGet<Inventory>(hero, out var found)) return offer;

        var inventory = found.Value;
        var fresh = NewRelics(frame, hero, inventory);
        var upgrades = Upgrades(frame, inventory);
        var capacity = inventory.GetCapacity(frame);
        var fullness = capacity == 0 ? 0 : FP.Ratio(inventory.GetRelicsCount(frame), capacity);

        for (var place = 0; place < RelicsToCreate && place < ShopRelics.Count; place++)
        {
            var upgradeFirst = frame.RNG.Next() < fullness;
            var rarity = RelicConstantsData.GetRandomRarity(frame, phase);
            offer.Relics[place] = upgradeFirst
                ? Pick(frame, rarity, ref upgrades, ref fresh)
                : Pick(frame, rarity, ref fresh, ref upgrades);
        }

        return offer;
    }

    /// <summary>
    /// Draws a relic of the wanted rarity, else of a lower one, else of a higher one. Prefers `first` within each rarity.
    /// </summary>
    static QStringUtf8_27 Pick(Frame frame, eRelicRarity wanted, ref Pool first, ref Pool second)
    {
        for (var step = 0; step <= (int)eRelicRarity.UNIQUE; step++)
        {
            var rarity = step <= (int)wanted ? wanted - step : (eRelicRarity)step;
            if ((first.Take(frame, rarity) ?? second.Take(frame, rarity)) is { } id) return id;
        }

        return default;
    }

    Pool NewRelics(Frame frame, EntityRef hero, in Inventory inventory)
    {
        var pool = new Pool(frame, RelicsAllowed.Count);
        if (!inventory.IsThereFreeSpace(frame)) return pool;

        foreach (var id in RelicsAllowed)
        {
            if (frame.TryFindDynamic<RelicData>(id, out var data) && !inventory.ContainsRelic(frame, id)
                && IsNewRelicAllowed(frame, hero, inventory, data))
                pool.Add(id, data.rarity);
        }

        return pool;
    }

    static Pool Upgrades(Frame frame, in Inventory inventory)
    {
        var pool = new Pool(frame, inventory.GetRelicsCount(frame));
        foreach (var entity in inventory.GetRelics(frame))
        {
            var relic = frame.Get<Relic>(entity);
            if (relic.FindData(frame) is { } data && relic.Level < data.maxLevel) pool.Add(relic.RelicDataId, data.rarity);
        }

        return pool;
    }

    static bool IsNewRelicAllowed(Frame frame, EntityRef hero, in Inventory inventory, RelicData relic)
    {
        if (CountOwned(frame, inventory, relic.bannedRelics) > 0 || RatingOf(frame, hero) < relic.minEloNeeded) return false;
        if (IsAmong(frame, hero, relic.unlockedByHeroes)) return true;

        return relic.anyNeededRelics.Length > 0
            ? CountOwned(frame, inventory, relic.anyNeededRelics) > 0
            : CountOwned(frame, inventory, relic.neededRelics) == relic.neededRelics.Length;
    }

    /// <summary>Returns the player's rating. For a bot, which has none, returns the average of the players.</summary>
    static FP RatingOf(Frame frame, EntityRef hero) =>
        frame.GetPlayerData(frame.Get<PlayerLink>(hero).PlayerRef) is { } player ? player.ELO : frame.Global.AverageElo;

    static bool IsAmong(Frame frame, EntityRef hero, ReadOnlySpan<QStringUtf8_27> heroIds) =>
        !heroIds.IsEmpty
        && frame.TryGet<Character>(hero, out var character)
        && frame.TryFindDynamic<CharacterData>(character.Value.DataId, out var data)
        && heroIds.Contains(data.Id);

    static int CountOwned(Frame frame, in Inventory inventory, QStringUtf8_27[] ids)
    {
        var count = 0;
        foreach (var id in ids)
        {
            if (inventory.ContainsRelic(frame, id)) count++;
        }

        return count;
    }

    /// <summary>The relics that are left to draw from, in order.</summary>
    ref struct Pool(Frame frame, int capacity)
    {
        readonly Span<(QStringUtf8_27 Id, eRelicRarity Rarity)> _relics = frame.Scratch<(QStringUtf8_27, eRelicRarity)>(capacity);

        int _count;

        public void Add(in QStringUtf8_27 id, eRelicRarity rarity) => _relics[_count++] = (id, rarity);

        /// <summary>
        /// Removes a random relic of this rarity and returns its id. Returns null, without drawing a number, if there is none.
        /// </summary>
        public QStringUtf8_27? Take(Frame frame, eRelicRarity rarity)
        {
            var places = frame.Scratch<int>(_count);
            var found = 0;
            for (var i = 0; i < _count; i++)
            {
                if (_relics[i].Rarity == rarity) places[found++] = i;
            }

            if (found == 0) return null;

            var place = places[frame.RNG.Next(0, found)];
            var id = _relics[place].Id;
            _relics[(place + 1).._count--].CopyTo(_relics[place..]);
            return id;
        }
    }
}

/// <summary>Which shop-list generator asset builds a hero's relic offers.</summary>
[FrameData(677)]
public partial struct CharacterShopListGenerator : IComponent
{
    /// <summary>Id of the hero's shop-list generator asset.</summary>
    public QStringUtf8_27 GeneratorDataId;
}
