/*
 * Sends the player's clan operations to the server and reports their outcome to analytics and to
 * the caller. A public method works out whether the client objects, then gives `Send` that
 * objection, a way to fill the call and a step for success. `Send` either fails at once or sends
 * the call. After a good reply it refreshes the warehouses, and then the step stamps the clans,
 * reports and answers. Objections and server errors both end in `Fail`, while `SendFor` and
 * `Search` cover calls that bring one clan or a list.
 */
using static Gorvash.Client.Kernel.ResourceEvent.EType;
using static Gorvash.Shell.EClanOperationError;

namespace Gorvash.Shell;

// The callback runs whatever the outcome.
// An operation returns false if the client itself refused it, and then the callback has already run.
sealed partial class ClanSystem
{
    /// <summary>
    /// On failure the result is null. Tell success by `None` and not by the result, since `Create`
    /// and `UpdateDetails` pass on what `Stamp` finds, which may be null.
    /// </summary>
    public delegate void Answer<T>(T? result, EClanOperationError error) where T : class;

    public bool Create(string name, string description, Dictionary<string, string> visuals, Answer<Clan> answer)
    {
        // Made by the client, so that it knows under which id to look for the new clan after the
        // reply. `CreateClan` refuses an id without this prefix, so the two must change together.
        var id = $"CLAN_{user.Id}_{time.Time}";
        // The first objection that applies is reported: a member who is also short of resources
        // hears `AlreadyInClan`.
        var objection = IsMember() ? AlreadyInClan
            : !HasEnoughResources ? NotEnoughResources
            : !HasEnoughLevel ? NotEnoughLevel
            : None;
        return Send<CallCreateClan, Clan>(ClanOperation.Creation, objection, answer, Fill, _ =>
        {
            var clan = Stamp(id);
            analytics.SendEvent(ClanOperation.Creation.Success(("name", name)));
            // Matches a price above 0 alone, so a free clan is not reported as spending.
            if (Rules is { clan_creation_resource_amount: > 0 and var price, clan_creation_resource: var resource })
                analytics.SendEvent(new ResourceEvent(Substraction, "Clan Operations", "Creation", price, resource ?? ""));
            answer(clan, None);
        });

        void Fill(CallCreateClan call)
        {
            call.ClanId = id;
            call.Name = name;
            call.Description = description;
            call.Visuals = visuals;
        }
    }

    public bool Find(string fuzzyName, Answer<List<Clan>> answer) =>
        Search<CallFindClan>(ClanOperation.Search, call => call.FuzzyName = fuzzyName, answer, ("name", fuzzyName));

    public bool FindSuggestions(Answer<List<Clan>> answer) => Search<CallFindClanSuggestions>(ClanOperation.Suggestions, null, answer);

    public bool GetClan(string clanId, Answer<Clan> answer)
    {
        // Asks the server unless complete and recent details are at hand. A clan known just from a
        // search is partial, so the first look at it sends a call. Otherwise the callback runs
        // before this method returns, and true is returned though nothing was sent.
        if (clans.Find(clanId) is not { } known || !HasFreshDetails(known))
            return SendFor<CallGetClanInfo>(ClanOperation.Info, None, clanId, answer);

        analytics.SendEvent(ClanOperation.Info.Success(("clanId", clanId)));
        answer(known, None);
        return true;
    }

    public bool Join(string clanId, Answer<Clan> answer)
    {
        var objection = IsMember() ? AlreadyInClan
            : CalculateRemainigTimeToJoin() >= 1 ? ExitDelayNotExpired
            : None;
        // The event goes out once the reply has described the clan, and before the callback, so
        // listeners hear of it first.
        return SendFor<CallJoinClan>(ClanOperation.Joining, objection, clanId, answer, () => bus.Notify(new ClanMemberJoinEvent(clanId)));
    }

    /// <summary>
    /// There is no clan to hand back. `Clan` is named merely because `Send` needs a result type,
    /// and the wrapped callback drops the result.
    /// </summary>
    public bool Leave(string clanId, Action<EClanOperationError> answer) => Send<CallLeaveClan, Clan>(
        ClanOperation.Leaving, IsMember() ? None : NotInClan, (_, error) => answer(error), call => call.ClanId = clanId, _ =>
        {
            bus.Notify(new ClanMemberLeaveEvent(clanId));
            analytics.SendEvent(ClanOperation.Leaving.Success(("clanId", clanId)));
            answer(None);
        });

    /// <summary>Only the callback tells whether it was sent.</summary>
    public void KickPlayer(string clanId, string userId, Action<EClanOperationError> answer) => Send<CallKickPlayerFromClan, Clan>(
        ClanOperation.Kick, UnlessLeader, (_, error) => answer(error), call => (call.ClanId, call.MemberId) = (clanId, userId), _ =>
        {
            // Renews the stamp, so that `GetClan` can answer from the client's data until it
            // expires.
            Stamp(clanId);
            analytics.SendEvent(ClanOperation.Kick.Success(("clanId", clanId), ("userId", userId)));
            answer(None);
        });

    public bool UpdateDescription(string description, Answer<Clan> answer) => UpdateDetails(description, null, answer);

    public bool UpdateVisuals(Dictionary<string, string> visuals, Answer<Clan> answer) => UpdateDetails("", visuals, answer);

    /// <summary>Changes the clan's details. An empty description, or null for the visuals, leaves these as they are.</summary>
    public bool UpdateDetails(string description, Dictionary<string, string>? visuals, Answer<Clan> answer)
    {
        return Send<CallUpdateClanDetails, Clan>(ClanOperation.Update, UnlessLeader, answer, Fill, _ =>
        {
            // The call carries no clan id, as the server takes the clan that the player leads. The
            // client therefore looks up the player's own.
            var clan = Stamp(user.ClanId);
            analytics.SendEvent(ClanOperation.Update.Success());
            answer(clan, None);
        });

        void Fill(CallUpdateClanDetails call)
        {
            // What should stay as it is must be left out, because the server replaces the visuals
            // whenever the parameter is there.
            if (description != "") call.Description = description;
            if (visuals is not null) call.Visuals = visuals;
        }
    }

    /// <summary>
    /// Membership is tested first, so a player without a clan gets `NotInClan` and not a lack of
    /// permissions.
    /// </summary>
    EClanOperationError UnlessLeader =>
        !IsMember() ? NotInClan
        : !IsLeader() ? NotEnoughPermissions
        : None;

    bool Search<TCall>(ClanOperation operation, Action<TCall>? fill, Answer<List<Clan>> answer, params (string, string)[] parameters)
        where TCall : ClanSearchCall => Send(operation, None, answer, fill, call =>
    {
        // `Stamp` gives null for an id without a known clan, and `OfType` drops it. With no ids,
        // the search succeeds with an empty list.
        List<Clan> found = [.. (call.ClanIds ?? []).Select(id => Stamp(id, isComplete: false)).OfType<Clan>()];
        analytics.SendEvent(operation.Success(parameters));
        answer(found, None);
    });

    /// <summary>Sends a call whose reply has to describe the clan. Otherwise the operation fails with `NoClanFound`.</summary>
    bool SendFor<TCall>(ClanOperation operation, EClanOperationError objection, string clanId, Answer<Clan> answer, Action? onFound = null)
        where TCall : ClanCall => Send<TCall, Clan>(operation, objection, answer, call => call.ClanId = clanId, _ =>
    {
        if (Stamp(clanId) is not { } clan)
        {
            // The call itself went well here, yet the operation counts as failed. The return keeps
            // the callback from running twice.
            Fail(operation, NoClanFound, answer);
            return;
        }

        onFound?.Invoke();
        analytics.SendEvent(operation.Success(("clanId", clanId)));
        answer(clan, None);
    });

    /// <summary>
    /// Returns true once the call is handed over, which says nothing about its success. An
    /// objection runs the callback before this returns false.
    /// </summary>
    bool Send<TCall, T>(ClanOperation operation, EClanOperationError objection, Answer<T> answer, Action<TCall>? fill, Action<TCall> onOk)
        where TCall : CallBase where T : class
    {
        if (objection != None) Fail(operation, objection, answer);
        else callFactory.Send(fill, OnOk, call => Fail(operation, (EClanOperationError)call.ErrorCode, answer));
        return objection == None;

        void OnOk(TCall call)
        {
            // Has to come before `onOk`, which looks up clans by id. A clan that is new in this
            // reply isn't registered until then.
            RefreshWarehouses();
            onOk(call);
        }
    }

    void Fail<T>(ClanOperation operation, EClanOperationError error, Answer<T> answer) where T : class
    {
        analytics.SendEvent(operation.Failure(error));
        answer(null, error);
    }
}
