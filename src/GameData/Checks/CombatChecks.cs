using System.Text;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>Checks that techniques, altered states and the schedule have what they need to do anything in a match.</summary>
internal static class CombatChecks
{
    public static void Run(CheckedContent content)
    {
        var model = content.Model;
        foreach (var technique in model.techniques.Values) CheckTechnique(content, new TechniqueStaticModel(technique));
        foreach (var state in model.alteredStates.Values) CheckAlteredState(content, new AlteredStatesStaticModel(state));

        foreach (var entry in model.schedule.Values.Where(entry => !QStringUtf8_27.CanHold(entry.signal)))
            content.Report(model.schedule, entry.id, "signal", KeyChecks.TooLong);

        // A schedule can bring nothing but boosters.
        var boosters = Encoding.UTF8.GetString(BoostersSystem.SpawnSignal);
        foreach (var entry in model.schedule.Values.Where(entry => entry.signal?.Contains(boosters) == false))
            content.Report(model.schedule, entry.id, "signal", $"Nothing waits for \"{entry.signal}\". Begin it with \"{boosters}\".");

        CheckSharedIds(content);
    }

    static void CheckTechnique(CheckedContent content, TechniqueStaticModel technique)
    {
        if (technique.TechniqueType is not (TechniqueStaticModel.AUTO_TYPE or TechniqueStaticModel.DEFINITIVE_TYPE))
        {
            Report("technique_type", $"Use {TechniqueStaticModel.AUTO_TYPE} or {TechniqueStaticModel.DEFINITIVE_TYPE}.");
            return;
        }

        var path = $"Resources/DB/Attacks/{technique.AttackPrototype}|EntityPrototype";
        var attack = content.Assets.Find<EntityPrototype>(path);
        if (attack is null) Report("attack_prototype", content.MissingPrototype(path, []));

        if (technique.IsDefinitiveTechnique)
        {
            DefinitiveChecks.Run(content, technique, attack);
            return;
        }

        var kind = AutoTechniqueDynamicAssetLoader.OfSubtype(technique);
        if (kind is null) Report("technique_subtype", "Use PROJECTILE, BALLISTIC, MELEE or GUIDED.");
        if (kind is ProjectileAutoTechniqueData or BallisticAutoTechniqueData) NeedsSpeed("projectile_speed", technique.ProjectileSpeed);
        if (kind is GuidedAutoTechniqueData)
        {
            NeedsSpeed("projectile_acceleration", technique.ProjectileAcceleration);
            NeedsSpeed("projectile_max_speed", technique.ProjectileMaxSpeed);
        }

        if (kind is BallisticAutoTechniqueData
            && attack?.AllComponents(content.Assets).ContainsKey(nameof(BallisticAttacksGenerator)) == false)
            Report("attack_prototype", $"A shell does nothing where it lands without a {nameof(BallisticAttacksGenerator)}.");

        void NeedsSpeed(string key, float value)
        {
            if (value <= 0) Report(key, "It must be above 0, or the attack never leaves.");
        }

        void Report(string key, string message) => content.Report(content.Model.techniques, technique.Id, key, message);
    }

    static void CheckAlteredState(CheckedContent content, AlteredStatesStaticModel state)
    {
        var table = content.Model.alteredStates;
        string expected = AlteredStateData.IdOf(state.Type);
        if (state.Type != eAlteredStateType.None && state.Id != expected)
            content.Report(table, state.Id, "type", $"A match looks for this type under the id \"{expected}\".");
        if (state is { Type: eAlteredStateType.Burn, StatusStatEffects: [] })
            content.Report(table, state.Id, "status_application", "A burn needs a status effect to burn with.");
        if (state.StatusStatEffects.Any(effect => effect.Cadence <= 0 && effect.Application
                is EStatusStatModifierApplication.ContinuousFixed or EStatusStatModifierApplication.ContinuousTemporal))
            content.Report(table, state.Id, "status_cadence", "A continuous effect without a cadence is never applied.");
    }

    /// <summary>Checks that these kinds share no id, since a match keeps the assets of all of them in one database, by id.</summary>
    static void CheckSharedIds(CheckedContent content)
    {
        var model = content.Model;
        IRecordTable[] tables =
        [
            model.enemies, model.alteredStates, model.skills, model.relics, model.relicConstansts, model.techniques, model.scheduleIds,
            model.schedule, model.shopListGenerators, model.shopSettings, model.waves, model.boosters,
        ];

        var owners = new Dictionary<string, IRecordTable>();
        foreach (var table in tables)
            foreach (var id in table.Ids.Where(id => !owners.TryAdd(id, table)))
                content.Report(table, id, "id", $"One of the {owners[id].Kind} has this id too, and a match can hold only one.");
    }
}
