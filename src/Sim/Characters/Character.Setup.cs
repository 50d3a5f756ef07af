namespace Gorvash.Sim;

public partial struct Character
{
    /// <summary>Sets up a hero that stands on its spawn point. The order matters: later steps read what earlier ones set.</summary>
    public void Initialize(Frame frame, EntityRef hero)
    {
        if (frame.FindDynamic<CharacterData>(DataId) is not { } data || CharacterCommonData.Of(frame) is not { } common) return;

        StatsHelper.SetUp(frame, hero, data.InitialStatValues, common.StatLimits);
        frame.Get<StatusStats>(hero).Initialize(frame, hero);
        frame.Get<Health>(hero).IsDead = false;

        ref var statistics = ref frame.GetOrAdd<Statistics>(hero);
        statistics.Initialize(frame);
        statistics.TrySetStatistic(frame, eStatisticType.DEFINITIVE_ATTACK_COUNT, 1);

        frame.Get<CharacterTechniques>(hero).Initialize(frame, hero);
        frame.GetOrAdd<SkillsController>(hero).Initialize(frame, hero, [data.PassiveSkillId, .. data.SkillTreeIds]);
        frame.Get<AutoAttack>(hero).Initialize(frame);
        frame.Get<CharacterCurrencies>(hero).Initialize(common.InitialSouls, common.InitialPoints);
        frame.Get<Inventory>(hero).Initialize(frame);
        frame.Get<Movement>(hero).Initialize(frame, hero);
        DetectionSystem.UpdateDetectionRange(frame, hero);
        frame.GetOrAdd<Shield>(hero).Initialize(frame, hero);
        frame.GetOrAdd<Invincibility>(hero);
        PreviousValidDefinitiveDirection = frame.Get<Transform2D>(hero).Up;
    }

    /// <summary>Frees the hero's stats, relics, skills and techniques. The entity itself stays: the game-over rules need it.</summary>
    public static void Dispose(Frame frame, EntityRef hero)
    {
        if (frame.TryGet<Stats>(hero, out var stats)) stats.Value.Dispose(frame);
        if (frame.TryGet<StatusStats>(hero, out var statusStats)) statusStats.Value.Dispose(frame);
        if (frame.TryGet<Inventory>(hero, out var inventory)) inventory.Value.Dispose(frame);
        if (frame.TryGet<SkillsController>(hero, out var skills)) skills.Value.Dispose(frame, hero);
        if (frame.TryGet<CharacterTechniques>(hero, out var techniques)) techniques.Value.Dispose(frame);
    }
}
