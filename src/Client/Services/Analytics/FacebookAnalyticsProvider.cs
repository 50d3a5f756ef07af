/*
 * Translates analytics events into named calls with their details and writes them to the journal
 * under "Facebook". `Initialize` comes before `Resume`, because an activation is only written once
 * the flag is set. `SendEvent` picks the call for each kind of event, and all paths end in `Call`.
 */
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

sealed class FacebookAnalyticsProvider(AnalyticsJournal journal)
{
    bool _isInitialized;

    public void Initialize()
    {
        // A repeated call skips "Init" but still writes an activation through `Resume`. The flag
        // has to be set before that, or the first activation would be lost.
        if (!_isInitialized) Call("Init");
        _isInitialized = true;
        Resume();
    }

    public void Resume()
    {
        if (_isInitialized) Call("ActivateApp");
    }

    /// <summary>
    /// False for resource and level events, and true for kinds without a case, though neither is
    /// written. Otherwise the journal's result is returned.
    /// </summary>
    public bool SendEvent(AnalyticsEvent sent) => sent switch
    {
        BusinessEvent purchase => LogPurchase(purchase),
        ResourceEvent or LevelAchievedEvent => false,
        CompleteRegistrationEvent => LogAppEvent("fb_mobile_complete_registration"),
        TutorialCompletionEvent tutorial => LogAppEvent(
            "fb_mobile_tutorial_completion",
            new { fb_success = tutorial.Success ? 1 : 0, fb_content_id = tutorial.TutorialId }),
        RateEvent rate => LogAppEvent(
            "fb_mobile_rate",
            new { fb_content_type = rate.ContentType, fb_content_id = rate.ContentId, fb_max_rating_value = rate.MaxRatingValue },
            rate.RatingValue),
        AchievementUnlockedEvent unlocked => LogAppEvent("fb_mobile_achievement_unlocked", new { fb_description = unlocked.Description }),
        _ => true,
    };

    bool LogPurchase(BusinessEvent purchase) => Call("LogPurchase", new
    {
        amount = purchase.Price,
        currency = purchase.Currency,
        parameters = new
        {
            fb_num_items = 1,
            fb_content_type = purchase.ItemType,
            fb_content_id = purchase.ItemId,
            fb_currency = purchase.Currency,
        },
    });

    /// <summary>
    /// Only ratings pass `valueToSum`: 4 of 5 stars gives 4 here and 5 as `fb_max_rating_value`.
    /// </summary>
    bool LogAppEvent(string name, object? parameters = null, float? valueToSum = null) =>
        Call("LogAppEvent", new { name, valueToSum, parameters });

    bool Call(string call, object? details = null) => journal.Write("Facebook", call, details);
}
