/*
 * Asks the server to refresh the log and searches the entries in the warehouse. The two are
 * independent: a search sends no call.
 */
namespace Gorvash.Workshop.Shell;

enum EVictoryFilter { None, Victory, Defeat }

enum ETypeFilter { None, Attack, Defense }

/// The player's past fights. The shell has none: a game that has registers them in the warehouse.
sealed class CombatLogSystem(IWarehouse<CombatLogEntry> entries, CallFactory callFactory)
{
    public void RefreshData(Action<bool>? onServerReply = null) =>
        callFactory.Send<CallRefreshCombatLog>(onOk: _ => onServerReply?.Invoke(true), onFail: _ => onServerReply?.Invoke(false));

    /// <summary>
    /// Excludes an entry only if a filter names its opposite. An attack is compared with Defense,
    /// so the type filters None and Attack both let it through. A null or empty context accepts all
    /// entries.
    /// </summary>
    public IEnumerable<CombatLogEntry> FindEntries(string? context, EVictoryFilter victory, ETypeFilter type) => entries.Find(entry =>
        (string.IsNullOrEmpty(context) || entry.Data.Context == context)
        && victory != (entry.IsVictory ? EVictoryFilter.Defeat : EVictoryFilter.Victory)
        && type != (entry.IsDefense ? ETypeFilter.Attack : ETypeFilter.Defense));
}

sealed class CallRefreshCombatLog : CallBase
{
    public CallRefreshCombatLog(CallContext context) : base(context, Wire.RefreshCombatLog.Path)
    {
        AddParameter(Wire.RefreshCombatLog.UserId, context.Player.Id);
        AddParameter(Wire.Time, context.ServerTime.GetServerTimestamp());
    }
}
