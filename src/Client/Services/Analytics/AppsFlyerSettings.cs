using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.Client;

/// How the attribution service knows the game. The key is the account's secret, and is never written down.
sealed record AppsFlyerSettings(string AndroidId = "gorvash", string AppKey = "", string AppleId = "gorvash");

/// Takes what the attribution service says about where an installation, or a start, came from. It is only noted.
sealed class AppsFlyerGameObject(AnalyticsJournal journal)
{
    public JObject? OnConversionDataSuccess(string data) => NoteAndParse("didReceiveConversionData", data);

    public void OnConversionDataFail(string error) => Note("didReceiveConversionDataWithError", error);

    public JObject? OnAppOpenAttribution(string data) => NoteAndParse("onAppOpenAttribution", data);

    public void OnAppOpenAttributionFailure(string error) => Note("onAppOpenAttributionFailure", error);

    JObject? NoteAndParse(string tag, string data)
    {
        Note(tag, data);
        try
        {
            return JObject.Parse(data);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    void Note(string tag, string text) => journal.Write("AppsFlyer", "AFLog", new { tag, text });
}
