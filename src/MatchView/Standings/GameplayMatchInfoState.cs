using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>The standings of a match by player number, in the order in which the heroes appeared.</summary>
public sealed class GameplayMatchInfoState
{
    public OrderedDictionary<int, CharacterMatchInfoState> CharactersState { get; } = [];

    public CharacterMatchInfoState? GetLocalPlayerState() => CharactersState.Values.FirstOrDefault(state => state.IsPlayerLocal);
}

/// <summary>One player's standing. It stays as it last was when the hero has fallen, and when the match is gone.</summary>
public sealed class CharacterMatchInfoState(EntityRef character, PlayerRef player)
{
    public const int BotElo = -1;

    public EntityRef Character => character;
    public PlayerRef Player => player;
    public int ELO { get; set; } = BotElo;
    public bool IsPlayerLocal { get; init; }
    public int CurrentSouls { get; private set; }
    public int PointsAccumulated { get; private set; }

    /// <summary>The whole seconds that were left on the match's clock when the hero was last seen.</summary>
    public int SurviveTime { get; private set; }

    /// <summary>How long the match's clock had run by then.</summary>
    public int SecondsSurvived { get; private set; }

    /// <summary>A new one whenever the inventory has changed; none for a hero without one.</summary>
    public RelicsUIModel? Relics { get; private set; }

    public string CharacterId { get; init; } = "";
    public string SkinId { get; init; } = "";
    public string Nick { get; set; } = "";
    public bool HasSeasonPass { get; set; }
    public Dictionary<string, int> Statistics { get; } = [];

    /// <summary>The hero is out of the match.</summary>
    public bool IsDead { get; private set; }

    /// <summary>Nobody has broken the hero: its player has gone. Whoever goes after a defeat has fallen all the same.</summary>
    public bool HasLeft { get; private set; }

    /// <summary>The player or the kind of foe that has dealt the last blow; empty for who lives, or has left.</summary>
    public string BrokenBy { get; internal set; } = "";

    /// <summary>What rating, nick and season pass were last taken from.</summary>
    internal RuntimePlayer? Data { get; set; }

    public Dictionary<string, int> GetStatisticsMax() => new() { [StatisticsConstants.MAX_SCORE] = PointsAccumulated };

    public override string ToString() =>
        $"CharacterMatchStatus: {CharacterId} survived {SurviveTime} seconds | souls {CurrentSouls} | points {PointsAccumulated}";

    public void SaveStatistics(Frame frame)
    {
        if (!frame.Exists(character))
        {
            if (!IsDead) HasLeft = Data is not null && !frame.IsConnected(player);
            IsDead = true;
            return;
        }

        CurrentSouls = frame.GetCurrencyAmount(eGameplayCurrencyType.SOULS, character);
        PointsAccumulated = frame.GetCurrencyAmount(eGameplayCurrencyType.POINTS, character);
        if (frame.TryGetSingleton<MatchTimer>(out var clock))
        {
            SurviveTime = Math.Max(0, clock.Value.timer.TimeLeft.AsInt);
            SecondsSurvived = Math.Max(0, clock.Value.timer.Interval.AsInt - SurviveTime);
        }
        if (frame.TryGet<Inventory>(character, out var inventory) && !AreRelicsSaved(frame, inventory.Value))
            Relics = SaveRelics(frame, inventory.Value);
        MatchCounters.Save(frame, character, Statistics);
    }

    /// <summary>An inventory only grows, so its relics' levels tell whether it has changed.</summary>
    bool AreRelicsSaved(Frame frame, in Inventory inventory)
    {
        var held = inventory.GetRelics(frame).Span;
        if (Relics is null || Relics.level != inventory.Level || Relics.relicSlots.Count != held.Length) return false;
        for (var slot = 0; slot < held.Length; slot++)
            if (frame.Get<Relic>(held[slot]).Level != Relics.relicSlots[slot].level) return false;
        return true;
    }

    static RelicsUIModel SaveRelics(Frame frame, in Inventory inventory)
    {
        frame.TryGetRelicsFromInventory(inventory, out var relics);
        var slots = new List<RelicSlotUIModel>();
        foreach (var relic in relics)
        {
            var id = relic.RelicDataId.ToString();
            slots.Add(new RelicSlotUIModel(id, RelicStaticModel.IconOf(id), relic.Level));
        }
        return new RelicsUIModel(inventory.Level, frame.Find(inventory.InventoryData)?.CapacityPerLevel ?? [], slots);
    }
}
