using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>Takes the loading popup down when a call ends. After a failed one, client and server may disagree, so the only way on is a restart.</summary>
sealed class UIServerCallEventsListener(
    ServerCallEvents calls,
    ServerTrouble trouble,
    LoadingPopupMenuController loadingPopup,
    UIServerCallUseCases useCases) : IInitializable, IDisposable
{
    public void Initialize() => calls.Finished += OnServerCallFinished;

    public void Dispose() => calls.Finished -= OnServerCallFinished;

    /// <summary>The friends' screen and the settings explain these themselves. A link even begins with a check that is meant to fail.</summary>
    static bool IsExpected(CallBase call) => call.Command switch
    {
        Wire.InviteFriend.Path or Wire.AcceptFriend.Path or Wire.CancelFriend.Path =>
            call.ErrorCode is >= ErrorCodes.FriendsInvalidUser and <= ErrorCodes.FriendsTodayMaxFriendsReached,
        Wire.CheckLink.Path or Wire.UpdateLink.Path =>
            call.ErrorCode is ErrorCodes.SocialNetworkLinkAlreadyExists or ErrorCodes.SocialNetworkLinkDoesNotExist,

        // The match's flow says what went wrong, and after a cancel these fail to no one's harm.
        Wire.RelayTicket.Path or Wire.PrepareMatch.Path or Wire.StartMatch.Path => true,

        // The menus are off behind the ranking, so the summary that follows it says so.
        Wire.EndMatch.Path => true,

        // An offer can end while its purchase is on the way, which changes nothing. The shop says so.
        Wire.PurchaseOffer.Path => call.ErrorCode is OffersErrorCodes.OFFER_EXPIRED,

        // A friend can leave while the list is open, which is then fetched anew.
        Wire.ClaimReward.FriendshipPath => call.ErrorCode is RewardErrorCodes.STATISTICS_NOT_REACHED,
        _ => false,
    };

    void OnServerCallFinished(CallBase call, bool hasSucceeded)
    {
        loadingPopup.OnServerCallFinished(call);

        // Trouble with the connection itself has a popup over everything, which says more and also restarts.
        if (!hasSucceeded && !IsExpected(call) && trouble.Current.CurrentValue is null) useCases.ShowServerErrorPopup();
    }
}

sealed class UIServerCallUseCases(GenericPopupMenuController popup, RestartManager restartManager, Texts texts)
{
    public void ShowServerErrorPopup() => popup.ShowMenu(
        new GenericPopupData(texts.Get("UI_CONNECTION_ERROR_TITLE"), texts.Get("UI_CONNECTION_ERROR"), texts.Get("UI_ACCEPT"))
        {
            IsError = true,
            OnConfirmCallback = restartManager.Restart,
        });
}
