using System.Text.RegularExpressions;
using Gorvash.Client.Kernel;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.Client;

/// <summary>Makes parameters and replies fit for logs and analytics.</summary>
static class PrivateData
{
    const int LongestText = 4000;

    /// <summary>The keys that open an account, or say who or where its player is.</summary>
    static readonly HashSet<string> Keys = new(StringComparer.OrdinalIgnoreCase)
    {
        "session", "ticket", "token", "IDFV", "IDFA", "device", "socialNetworkId", "social_network_data", "email",
        "realName", "real_name",
    };

    public static bool IsPrivate(string key, CallBase call) => Keys.Contains(key) || call.IsPrivateParameter(key);

    /// <summary>The error's message without the value that the JSON reader quotes when one does not fit its member.</summary>
    public static string Hide(Exception error) =>
        error is JsonException ? Regex.Replace(error.Message, "\".*\"", "(hidden)", RegexOptions.Singleline) : error.Message;

    /// <summary>The text without the values of private members. Of what can't be searched for those, only the length is told.</summary>
    public static string Hide(string text, CallBase call)
    {
        try
        {
            var json = JsonSystem.ParseObject(text);
            var hidden = json.Descendants().OfType<JProperty>()
                .Where(member => member.Parent == json ? IsPrivate(member.Name, call) : Keys.Contains(member.Name));
            foreach (var member in hidden.ToList()) member.Value = "(hidden)";

            var shown = json.ToString(Formatting.None);
            return shown.Length > LongestText ? shown[..LongestText] + "…" : shown;
        }
        catch (JsonException)
        {
            return text == "" ? "" : $"({text.Length} characters that are not a JSON object)";
        }
    }
}
