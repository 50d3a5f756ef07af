/*
 * Lets the client start, finish and skip the wait of the player's chests. The public methods
 * differ in the call they send and in the objection they raise first; Send tests the chest against
 * that objection and either reports its code at once or sends the call. Open wraps Send for the
 * calls that bring prizes, and takes the chest out of the records and the warehouse once the call
 * succeeds. RefreshWarehouses must have run before a chest of PlayerChests can be found, as Send
 * looks those up in the warehouse.
 */
using static Gorvash.Economy.ErrorCodes;

namespace Gorvash.Shell;

/// <summary>A chest of the player beside its template.</summary>
sealed record ChestModel(ChestDynamicModel Data, ChestStaticModel Template)
{
    public string Id => Data.Id ?? "";
}

/// <summary>
/// Chests open over time, or at once for the premium currency. Nothing changes here before the server has answered.
/// An index is the key of the chest's record in its table.
/// </summary>
sealed class ChestSystem(
    IGameStaticModel staticModel,
    IGameDynamicModel records,
    IWarehouse<ChestModel> chests,
    ServerTimeController time,
    IPremiumPrices prices,
    UserController user,
    CallFactory callFactory)
{
    public delegate void OnChestSuccess(GachaPrizesModel[] prizes);

    /// <summary>
    /// Gets the code of a local objection, or ResultCallError for a call that failed, whatever the
    /// reason.
    /// </summary>
    public delegate void OnChestError(int errorCode);

    /// <summary>Updates the chests from the player's records. Needed after each reply, since it can bring new records.</summary>
    public void RefreshWarehouses() => chests.Fill(
        records.PlayerChests.Values.Concat(records.FreeChests.Values).Select(data => KeyValuePair.Create(data.Id ?? "", data)),
        data => staticModel.GetChest(data.TemplateId) is { } template ? new(data, template) : null);

    public void StartOpen(string id, Action? onStarted = null, OnChestError? onError = null) =>
        Send<CallStartOpen>(id, chest => chest.IsOpening ? ChestsInvalidState : null, _ => onStarted?.Invoke(), onError);

    public void OpenInstantly(string id, string index, OnChestSuccess? onSuccess = null, OnChestError? onError = null) =>
        Open<CallOpenInstantly>(id, index, chest => chest.IsOpening ? ChestsInvalidState : IfTooDear(chest), onSuccess, onError);

    public void FinishOpen(string id, string index, OnChestSuccess? onSuccess = null, OnChestError? onError = null) =>
        Open<CallFinishOpen>(id, index, IfNotDue, onSuccess, onError);

    public void FinishOpenFree(string id, OnChestSuccess? onSuccess = null, OnChestError? onError = null) =>
        Open<CallFinishOpenFree>(id, index: id, IfNotDue, onSuccess, onError);

    public void FinishOpenInstantly(string id, string index, OnChestSuccess? onSuccess = null, OnChestError? onError = null) =>
        Open<CallFinishOpenInstantly>(id, index, chest => IfNotRunning(chest) ?? IfTooDear(chest), onSuccess, onError);

    /// <summary>Negative once the time has passed.</summary>
    public TimeSpan GetOpenTimeLeft(ChestDynamicModel chest) => chest.FinishOpenTime - time.GetServerTime();

    public TimeSpan GetOpenTimeLeft(ChestModel chest) =>
        chest.Data.IsOpening ? GetOpenTimeLeft(chest.Data) : TimeSpan.FromSeconds(chest.Template.time_to_open);

    /// <summary>
    /// Fractions of a second are dropped: 59.9 seconds left are priced as 59.
    /// </summary>
    public int GetOpenInstantlyPriceQuantity(TimeSpan left) =>
        prices.GetPremiumForResource(ResourceStaticModel.Time, (int)left.TotalSeconds);

    public int GetOpenInstantlyPriceQuantity(ChestDynamicModel chest, out TimeSpan left) =>
        GetOpenInstantlyPriceQuantity(left = GetOpenTimeLeft(chest));

    public int GetOpenInstantlyPriceQuantity(ChestModel chest, out TimeSpan left) =>
        GetOpenInstantlyPriceQuantity(left = GetOpenTimeLeft(chest));

    public string GetOpenInstantlyPriceResource() => staticModel.GetPremiumResourceId() ?? "";

    int? IfNotDue(ChestDynamicModel chest)
    {
        if (!chest.IsOpening) return ChestsInvalidState;
        return time.GetServerTime() < chest.FinishOpenTime ? ChestsInvalidTime : null;
    }

    /// <summary>
    /// Refuses a skip once the wait is over, so that a chest that is due is not paid for. With a
    /// finish at 13:00:00, a running chest passes here at 12:59:59 and fails IfNotDue; at 13:00:00
    /// it is the other way round.
    /// </summary>
    int? IfNotRunning(ChestDynamicModel chest)
    {
        if (!chest.IsOpening) return ChestsInvalidState;

        var now = time.GetServerTime();
        return now < chest.StartOpenTime || now >= chest.FinishOpenTime ? ChestsInvalidTime : null;
    }

    /// <summary>A chest that has not been started has no times yet, so its template says what skipping costs.</summary>
    int? IfTooDear(ChestDynamicModel chest)
    {
        // The overload for a model can fall back on the template's time. The record alone has only
        // FinishOpenTime to go by, so it serves just when the warehouse lacks the chest.
        var price = chests.Find(chest.Id) is { } model
            ? GetOpenInstantlyPriceQuantity(model, out _)
            : GetOpenInstantlyPriceQuantity(chest, out _);
        return user.GetResourceAmount(GetOpenInstantlyPriceResource()) < price ? ChestsNotEnoughResources : null;
    }

    void Open<T>(string id, string index, Func<ChestDynamicModel, int?> objection, OnChestSuccess? onSuccess, OnChestError? onError)
        where T : CallChestPrizes
    {
        // Chosen before the call goes out, as the reply can change the records, and the id may
        // then no longer be in the table it came from.
        var table = records.FreeChests.ContainsKey(id) ? records.FreeChests : records.PlayerChests;
        Send<T>(id, objection, OnOpened, onError);

        // Runs on success only. The chest is taken out before onSuccess is invoked, so that a
        // handler works with the chests that remain.
        void OnOpened(T call)
        {
            table.Remove(index);
            if (chests.Find(id) is not null) chests.Unregister(id);
            onSuccess?.Invoke(call.Prizes);
        }
    }

    void Send<T>(string id, Func<ChestDynamicModel, int?> objection, Action<T> onOk, OnChestError? onError) where T : CallChestsBase
    {
        // A free chest is read from the records and needs no entry in the warehouse. An id found
        // in neither place is refused without asking the objection.
        var chest = records.FreeChests.GetValueOrDefault(id) ?? chests.Find(id)?.Data;
        if ((chest is null ? ChestsInvalidInstanceId : objection(chest)) is { } code)
        {
            onError?.Invoke(code);
            return;
        }

        // T is inferred from onOk, and so decides which call is made.
        callFactory.Send(call => (call.Id, call.Time) = (id, time.GetServerTimestamp()), onOk, _ => onError?.Invoke(ResultCallError));
    }
}
