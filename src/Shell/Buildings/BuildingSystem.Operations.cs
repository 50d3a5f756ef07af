/*
 * Lets the player create, build, boost and harvest buildings while the account, the building model
 * and the server follow along. Most methods go through `Operate`, which refreshes time and
 * amounts, runs one rule and hands its record to a follow-up if the rule worked. The follow-up
 * changes the account and the model where needed and then sends a call, while resource events wait
 * for the reply. The order matters: the rules keep just their last record, and the state expected
 * at the reply is captured after the model has changed. Collecting takes its own path, because it
 * runs two rules and returns an amount.
 */
using static Gorvash.Client.Kernel.ResourceEvent.EType;

namespace Gorvash.Shell;

// Each operation runs on the client first, and is sent to the server afterwards. Most return an error code, BuildingsNone for success.
// If the server refuses an operation, the analytics get an error, and the local change stays until a reply or a restart overwrites it.
sealed partial class BuildingSystem
{
    public int Create(string id, string templateId, bool spendResources) =>
        Operate(() => rules.Create(id, templateId, spendResources), record =>
        {
            // The rules record the costs of a creation even if nothing was spent, so this flag
            // alone decides whether the account pays.
            if (spendResources) Spend(record);
            // Must come before `TrackBuild`, which looks the building up in the model. Without an
            // entry there, the event would never be sent.
            AddBuilding(id);

            // The call for the main building carries neither id nor template. Other buildings need
            // both.
            CallBuildingsBase call = id == rules.MainBuildingId
                ? callFactory.Create<CallCreateMainBuilding>()
                : Prepare<CallCreate>(id, call => call.StaticId = templateId);
            Send(call, "BUILDING_CREATE_FAILED", $"create building of type {templateId}", TrackBuild(record));
        });

    public int CreateInstantly(string id, string templateId, bool spendResources) =>
        Operate(() => rules.CreateInstantly(id, templateId, spendResources), record =>
        {
            if (spendResources) Spend(record);
            AddBuilding(id);
            Send(Prepare<CallCreateInstantly>(id, call => call.StaticId = templateId),
                "BUILDING_CREATE_INSTANTLY_FAILED", $"create building of type {templateId} using premium", TrackBuild(record));
        });

    public int Build(string id, int currentLevel, bool spendResources) =>
        Operate(() => rules.Build(id, currentLevel + 1, spendResources), record =>
        {
            if (spendResources) Spend(record);
            Send(Prepare<CallLevelUp>(id),
                "BUILDING_CREATE_FAILED", $"upgrade building {Named(record)} to level {currentLevel}", TrackBuild(record));
        });

    public int BuildInstantly(string id, int currentLevel, bool spendResources) =>
        Operate(() => rules.BuildInstantly(id, currentLevel + 1, spendResources), record =>
        {
            if (spendResources) Spend(record);
            Send(Prepare<CallLevelUpInstantly>(id),
                "BUILDING_BUILD_INSTANTLY_FAILED", $"upgrade building {Named(record)} to level {currentLevel} using premium",
                TrackBuild(record));
        });

    public int FinishBuild(string id) => Operate(() => rules.FinishBuild(id), record =>
        Send(Prepare<CallFinishLevelUp>(id), "BUILDING_FINISH_FAILED", $"finish construction of building {Named(record)}"));

    public int FinishBuildInstantly(string id, bool spendResources) =>
        Operate(() => rules.FinishBuildInstantly(id, spendResources), record =>
        {
            // The record has the price even if nothing was spent, so the flag is needed here too.
            if (spendResources) Spend(record);
            Send(Prepare<CallFinishLevelUpInstantly>(id),
                "BUILDING_FINISH_INSTANTLY_FAILED", $"finish building {Named(record)} using premium", TrackBuild(record));
        });

    public int CancelBuild(string id)
    {
        // If nothing is being built, the rules write no record, and we would read that of an earlier operation.
        if (rules.GetData(id) is { IsBuilding: false }) return ErrorCodes.BuildingStateInvalid;

        return Operate(() => rules.CancelBuild(id), record =>
        {
            Refund(record);
            // The rules drop a building whose first build is cancelled, which makes its id
            // available again. The model and the warehouse must then drop it as well. A cancelled
            // upgrade leaves the building in place.
            if (rules.IsIdAvailable(id)) RemoveBuilding(id);
            Send(Prepare<CallCancelLevelUp>(id), "BUILDING_CANCEL_FAILED", $"cancel construction of building {Named(record)}",
                IfConfirmed(record, () => Track(Addition, "Cancel", record.BuildingTemplateId!, record)));
        });
    }

    public int BoostProduction(string id) => Operate(() => rules.BoostProduction(id), record =>
    {
        Spend(record);
        Send(Prepare<CallBoost>(id), "BUILDING_BOOST_FAILED", $"boost production of building {Named(record)}", () =>
        {
            // Looks at the boost itself, because the state that `IfConfirmed` compares doesn't
            // include it.
            if (BuildingOf(record) is { IsBoosted: true }) Track(Substraction, "Boost", "BOOST-" + TemplateName(record), record);
        });
    });

    /// <summary>Returns the amount collected. The account gets it with the server's reply, not before.</summary>
    public int CollectResources(string id) => CollectResources(id, out _);

    /// <summary>Returns the amount collected. If that is 0, the error code says why.</summary>
    public int CollectResources(string id, out int errorCode)
    {
        Update();
        // Also the answer if the building exists but its template doesn't.
        errorCode = ErrorCodes.BuildingsInvalidInstanceId;
        if (rules.GetData(id) is not { } building || rules.GetTemplate(building.TemplateId) is not { } template) return 0;

        // Each of the two rules refuses the other's kind of building. The units go into the
        // building's store, which is emptied next, so the result isn't needed here.
        _ = template.ProduceWhenFull ? rules.ProduceResources(id) : rules.ProduceCombinedResources(id);
        // Must be read before collecting, which writes a record of its own.
        var production = rules.LastOperation;
        var amount = rules.CollectResources(id);
        var record = rules.LastOperation;
        // With nothing collected, production knows the reason: a building without a rate gives
        // `BuildingsNoProduction`. If production was refused but 5 units were still in store, the
        // 5 are collected and the code is that of the collection.
        errorCode = amount > 0 ? record.ErrorCode : production.ErrorCode;
        Send(Prepare<CallCollect>(id), "BUILDING_COLLECT_FAILED", $"collect resources from building {Named(record)}",
            () => Track(Addition, "Collect", template.Id, record));
        return amount;
    }

    public int ProduceAndCollectResources(string id)
    {
        Update();
        if (rules.GetData(id) is not { } building) return 0;

        // Sent ahead of the collect call. The local production happens inside `CollectResources`,
        // so it isn't run here as well.
        Send(Prepare<CallProduce>(id), "BUILDING_PRODUCE_FAILED", $"produce resources from building {id}({building.TemplateId})");
        return CollectResources(id);
    }

    int Operate(Func<bool> rule, Action<BuildingOperationRecord> whenDone)
    {
        Update();
        var done = rule();
        // Kept in a local, so the follow-up and the experience below use this operation's record
        // even if another rule runs meanwhile.
        var record = rules.LastOperation;
        if (!done) return record.ErrorCode;

        whenDone(record);
        if (dynamicModel.GetMainCharacter() is { } main) main.Xp += record.Xp;
        return record.ErrorCode;
    }

    void AddBuilding(string id)
    {
        // Needs the rules to have created the building already. The model gets the rules' own
        // record, so later operations show up in it.
        var data = dynamicModel.Buildings[id] = rules.GetData(id)!;
        warehouse.RegisterAndResolve(id, new Building(rules.GetTemplate(data.TemplateId)!, data));
    }

    void RemoveBuilding(string id)
    {
        dynamicModel.Buildings.Remove(id);
        warehouse.Unregister(id);
    }

    T Prepare<T>(string id, Action<T>? fill = null) where T : CallBuildingsBase
    {
        var call = callFactory.Create<T>();
        call.Id = id;
        fill?.Invoke(call);
        return call;
    }

    void Send(CallBuildingsBase call, string failure, string attempt, Action? onAccepted = null)
    {
        // The server gets the moment at which the rules last calculated, so `Update` must have run
        // before.
        call.Time = rules.Time;
        call.Call(
            _ => onAccepted?.Invoke(),
            _ => analytics.SendEvent(new ErrorEvent(failure, ESeverity.Error, $"Failed to {attempt} with error code {call.ErrorCode}")));
    }

    /// <summary>Returns the operation's building as it is now: a reply may have changed it since. Null if the building is gone.</summary>
    BuildingDynamicModel? BuildingOf(BuildingOperationRecord record) => dynamicModel.Buildings.GetValueOrDefault(record.BuildingDataId!);

    Action TrackBuild(BuildingOperationRecord record) =>
        IfConfirmed(record, () => Track(Substraction, "Build", TemplateName(record), record));

    /// <summary>Returns an action for the server's reply. It runs `act` if the building is still as the operation has left it.</summary>
    Action IfConfirmed(BuildingOperationRecord record, Action act)
    {
        // Copies the values now, because the rules change the building in place. After an upgrade
        // from level 2 has started, this holds level 2 and true. If the build finishes before the
        // reply, the state is level 3 and false, and `act` is skipped.
        var expected = State();
        return () =>
        {
            // Two missing states would compare as equal, so without the null check `act` would run
            // for a building that isn't in the model.
            if (expected is not null && State() == expected) act();
        };

        (string, int, bool)? State() =>
            BuildingOf(record) is { } building ? (building.TemplateId, building.Level, building.IsBuilding) : null;
    }

    string TemplateName(BuildingOperationRecord record) => rules.GetTemplate(record.BuildingTemplateId!)?.Name ?? "";

    static string Named(BuildingOperationRecord record) => $"{record.BuildingDataId}({record.BuildingTemplateId})";
}
