using System.Text.RegularExpressions;
using Gorvash.Client.Kernel;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.Client;

/// <summary>Removes private values from parameters and replies, so that these can go to logs and analytics.</summary>
static class PrivateData
{
    const int LongestText = 4000;

    /// <summary>Names of parameters that give access to an account, or identify its player or device.</summary>
    static readonly HashSet<string> Keys = new(StringComparer.OrdinalIgnoreCase)
    {
        "session", "ticket", "token", "IDFV", "IDFA", "device", "socialNetworkId", "social_network_data", "email",
        "realName", "real_name",
    };

    public static bool IsPrivate(string key, CallBase call) => Keys.Contains(key) || call.IsPrivateParameter(key);

    /// <summary>Returns the error's message. Removes the value that a JSON error quotes, because it may be private.</summary>
    public static string Hide(Exception error) =>
        error is JsonException ? Regex.Replace(error.Message, "\".*\"", "(hidden)", RegexOptions.Singleline) : error.Message;

    /// <summary>Returns a JSON text in which private values are hidden. For any other text, returns only its length.</summary>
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
