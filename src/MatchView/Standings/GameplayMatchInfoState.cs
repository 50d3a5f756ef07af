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

/// <summary>One player's standing. After the hero's defeat or the end of the match, it keeps its last values.</summary>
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

    /// <summary>Whole seconds that the match's clock had run when the hero last existed.</summary>
    public int SecondsSurvived { get; private set; }

    /// <summary>The hero's relics. A new object replaces it whenever the inventory changes. Null if the hero has no inventory.</summary>
    public RelicsUIModel? Relics { get; private set; }

    public string CharacterId { get; init; } = "";
    public string SkinId { get; init; } = "";
    public string Nick { get; set; } = "";
    public bool HasSeasonPass { get; set; }
    public Dictionary<string, int> Statistics { get; } = [];

    /// <summary>The hero is out of the match.</summary>
    public bool IsDead { get; private set; }

    /// <summary>Whether the hero is out because its player left the match. False if it was defeated before the player left.</summary>
    public bool HasLeft { get; private set; }

    /// <summary>The player's data from which `ELO`, `Nick` and `HasSeasonPass` were last set.</summary>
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

    /// <summary>Whether `Relics` is up to date. Relics are only added or levelled up, so comparing number and levels is enough.</summary>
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
