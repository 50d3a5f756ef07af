namespace Gorvash.Sim;

/// <summary>What one type of altered state does while it lasts. The types differ only in this data, not in their rules.</summary>
[AssetKind(101)]
public class AlteredStateData : Asset
{
    static readonly QStringUtf8_27[] Ids =
        [.. Enum.GetNames<eAlteredStateType>().Select(name => new QStringUtf8_27("ALTERED_" + name.ToUpperInvariant()))];

    public string id = "";
    public bool canAttack;
    public StatEffect[] statModifiers = [];
    public StatusStatEffect[] statusStatModifiers = [];

    /// <summary>The id under which a match finds the type's data, such as ALTERED_BURN.</summary>
    public static QStringUtf8_27 IdOf(eAlteredStateType type) => (int)type < Ids.Length ? Ids[(int)type] : default;

    public void SetData(IEnumerable<StatEffect> statEffects, IEnumerable<StatusStatEffect> statusStatEffects)
    {
        statModifiers = [.. statEffects];
        statusStatModifiers = [.. statusStatEffects];
    }

    public void OnApply(Frame frame, EntityRef creator, EntityRef source, EntityRef entity, eAlteredStateType type)
    {
        foreach (var effect in statModifiers) StatsHelper.AddModifier(frame, creator, entity, source, effect, type);
        ApplyStatusStatEffects(frame, creator, source, entity, type);
    }

    public void OnDeapply(Frame frame, EntityRef creator, EntityRef entity, eAlteredStateType type)
    {
        foreach (var effect in statModifiers) StatsHelper.TryRemoveModifier(frame, creator, entity, effect.StatType, type);
        foreach (var effect in statusStatModifiers)
            StatusStatsHelper.TryRemoveModifier(frame, creator, entity, effect.StatusStatType, type);
    }

    protected virtual void ApplyStatusStatEffects(
        Frame frame, EntityRef creator, EntityRef source, EntityRef entity, eAlteredStateType type)
    {
        foreach (var effect in statusStatModifiers) StatusStatsHelper.AddModifier(frame, creator, entity, source, effect, type);
    }
}

/// <summary>Burning. Applies only the first status-stat effect, and adds the source's `AlteredStateBonusBurn` stat to its amount.</summary>
public sealed class BurnAlteredStateData : AlteredStateData
{
    protected override void ApplyStatusStatEffects(
        Frame frame, EntityRef creator, EntityRef source, EntityRef entity, eAlteredStateType type)
    {
        if (statusStatModifiers is not [var burn, ..])
        {
            Log.Error($"#Stats# {id} has no status-stat effect to burn with. Give it one in the game data.");
            return;
        }

        burn.Amount += StatsHelper.GetCurrentValueOrZero(frame, source, EStatType.AlteredStateBonusBurn);
        StatusStatsHelper.AddModifier(frame, creator, entity, source, burn, type);
    }
}
