/*
 * Turns analytics events into calls of the attribution service, which AnalyticsJournal writes to a
 * file. SendEvent chooses a name and values by the event's type, and Setup records the start of
 * the service; both go through Call, which returns false if the journal can't write.
 * AppsFlyerGameObject handles the other direction: it notes callback data in the same journal and
 * returns successful data parsed.
 */
using System.Globalization;
using Gorvash.Client.Kernel;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.Client;

/// <summary>The game's ids at the attribution service. `AppKey` is the account's secret, and is never written to a file.</summary>
sealed record AppsFlyerSettings(string AndroidId = "gorvash", string AppKey = "", string AppleId = "gorvash");

/// <summary>Receives the attribution service's findings on what led to an installation or a start. Only writes them down.</summary>
sealed class AppsFlyerGameObject(AnalyticsJournal journal)
{
    public JObject? OnConversionDataSuccess(string data) => NoteAndParse("didReceiveConversionData", data);

    public void OnConversionDataFail(string error) => Note("didReceiveConversionDataWithError", error);

    public JObject? OnAppOpenAttribution(string data) => NoteAndParse("onAppOpenAttribution", data);

    public void OnAppOpenAttributionFailure(string error) => Note("onAppOpenAttributionFailure", error);

    JObject? NoteAndParse(string tag, string data)
    {
        // Noted before parsing, so text that turns out to be malformed is in the journal too.
        Note(tag, data);
        try
        {
            return JObject.Parse(data);
        }
        catch (JsonException)
        {
            // Reached for text that isn't a JSON object, so callers must expect null.
            return null;
        }
    }

    void Note(string tag, string text) => journal.Write("AppsFlyer", "AFLog", new { tag, text });
}

/// <summary>Adapter for the attribution service, which expects all values as strings.</summary>
sealed class AppsFlyerAnalyticsProvider(AnalyticsJournal journal, AppsFlyerSettings settings)
{
    /// <summary>The object that receives the service's callbacks.</summary>
    public AppsFlyerGameObject Callbacks { get; } = new(journal);

    public void SetupAndroid() => Setup("Android", settings.AndroidId);

    public void SetupiOS() => Setup("iOS", settings.AppleId);

    public void SetupDebug()
    {
        Log.Info("#AppsFlyer# Enabling debug for AppsFlyer.");
        Call("setIsDebug", new { isDebug = true });
    }

    public void SetUserId(string id)
    {
        Log.Info("#AppsFlyer# Setting user ID as " + id);
        Call("setCustomerUserId", new { id });
    }

    public void SetCurrencyCode(string code)
    {
        Log.Info("#AppsFlyer# Setting currency code as " + code);
        Call("setCurrencyCode", new { code });
    }

    /// <summary>
    /// The result has three sources. Resource, level, tutorial and achievement events give false
    /// and write nothing, which also makes AnalyticsController.SendEvent return false. Types not
    /// listed give true and write nothing. The others give the journal's result.
    /// </summary>
    public bool SendEvent(AnalyticsEvent sent) => sent switch
    {
        BusinessEvent purchase => Send("af_purchase", new
        {
            af_content_type = purchase.ItemType,
            af_content_id = purchase.ItemId,
            af_currency = purchase.Currency,
            af_quantity = "1",
            af_revenue = Text(purchase.Price),
        }),
        ResourceEvent or LevelAchievedEvent or TutorialCompletionEvent or AchievementUnlockedEvent => false,
        CompleteRegistrationEvent => Send("af_complete_registration"),
        RateEvent rate => Send("af_rate", new
        {
            af_rating_value = Text(rate.RatingValue),
            af_content_type = rate.ContentType,
            af_content_id = rate.ContentId,
            af_max_rating_value = Text(rate.MaxRatingValue),
        }),
        SocialShareEvent share => Send("af_share", new { af_description = share.Description }),
        SocialInviteEvent invite => Send("af_invite", new { af_description = invite.Description }),
        LoginEvent => Send("af_login"),
        OpenedFromPushNotificationEvent => Send("af_opened_from_push_notification"),
        AdWatchEvent ad =>
            Send(ad.Name, new { af_currency = ad.Currency, af_revenue = Text(ad.Value), ad.Precision, ad.AdNetwork, ad.Country }),
        _ => true,
    };

    void Setup(string platform, string appId)
    {
        Log.Info($"#AppsFlyer# Initializing for {platform}.");
        // Only an empty text or a fixed mark replaces the key, so the journal shows whether one is
        // set but not its value.
        Call("initSDK", new { devKey = settings.AppKey == "" ? "" : "(hidden)", appId, callbacks = nameof(AppsFlyerGameObject) });
        Call("startSDK");
        Log.Info("#AppsFlyer# Initialization done.");
    }

    /// <summary>
    /// The invariant culture keeps a point as the decimal sign on every device. At most five
    /// decimals remain: 4.99 gives "4.99", 5 gives "5" and 0.1234567 gives "0.12346".
    /// </summary>
    static string Text(IFormattable number) => number.ToString("0.#####", CultureInfo.InvariantCulture);

    /// <summary>
    /// The journal omits null members, so an empty object is passed to keep `values` in the line
    /// for events without any.
    /// </summary>
    bool Send(string name, object? values = null) => Call("sendEvent", new { name, values = values ?? new { } });

    bool Call(string call, object? details = null) => journal.Write("AppsFlyer", call, details);
}
