/*
 * Wraps the data of one past fight for reading. Every property and lookup goes straight to the
 * wrapped model, so nothing is cached and later changes to the model show here.
 */
namespace Gorvash.Workshop.Shell;

sealed class CombatLogEntry(CombatLogEntryDynamicModel data) : IModel
{
    public CombatLogEntryDynamicModel Data => data;

    public string Id => data.Id;
    public bool IsVictory => data.IsVictory;
    public bool IsDefeat => !data.IsVictory;
    public bool IsDefense => data.IsDefense;
    public bool IsAttack => !data.IsDefense;

    public IEnumerable<string> ResourceIds => data.ResourceDeltas.Keys;
    public IEnumerable<string> ItemIds => data.ItemDeltas.Keys;
    public IEnumerable<string> OpponentClanVisualElements => data.OpponentClanVisuals.Keys;

    /// <summary>
    /// Gives 0 for an id without a record, just as for a recorded change of 0.
    /// </summary>
    public int GetResourceDelta(string id) => data.ResourceDeltas.GetValueOrDefault(id);

    public int GetItemDelta(string id) => data.ItemDeltas.GetValueOrDefault(id);

    public string GetOpponentClanVisual(string element)
    {
        if (data.OpponentClanVisuals.TryGetValue(element, out var value)) return value;

        Log.Warn($"No visual element {element} found in combat log entry {Id} for the opponents clan.");
        return "";
    }
}
