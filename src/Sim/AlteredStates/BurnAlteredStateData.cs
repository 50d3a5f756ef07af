namespace Gorvash.Sim;

/// Burns with its first status-stat effect alone, made hotter by the bonus of whoever lit it.
public sealed class BurnAlteredStateData : AlteredStateData
{
    protected override void ApplyStatusStatEffects(Frame frame, EntityRef creator, EntityRef source, EntityRef entity)
    {
        if (statusStatModifiers is not [var burn, ..])
        {
            Log.Error($"#Stats# {id} has no status-stat effect to burn with. Give it one in the game data.");
            return;
        }

        burn.Amount += StatsHelper.GetCurrentValueOrZero(frame, source, EStatType.AlteredStateBonusBurn);
        StatusStatsHelper.AddModifier(frame, creator, entity, source, burn);
    }
}
