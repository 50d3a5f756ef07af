using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.Server;

/// <summary>A call's parameters. Asking for one that is missing or of the wrong kind refuses the call.</summary>
sealed class Parameters(JObject values)
{
    const int LongestText = 256;

    /// <summary>The most items in a list. Each may cost a database query, while all other calls wait.</summary>
    const int LongestList = FriendModel.MostFriends;

    public static Parameters Parse(string data) => new(Read<JObject>(data) ?? throw Refusal.BadParameter("data", "a JSON object"));

    public bool Has(string name) => Value(name) is not null;

    public string Text(string name, int longest = LongestText) =>
        OptionalText(name, longest) is { Length: > 0 } text ? text : throw Refusal.BadParameter(name, "a text that is not empty");

    /// <summary>Returns a text for use as a key in the player's records. JSON readers take "$type" and such for instructions.</summary>
    public string Key(string name) =>
        Text(name, longest: 64) is [not '$', ..] key ? key : throw Refusal.BadParameter(name, "a name that does not start with $");

    /// <summary>Empty when absent.</summary>
    public string OptionalText(string name, int longest = LongestText) => Value(name) switch
    {
        null => "",
        string text when text.Length <= longest => text,
        _ => throw Refusal.BadParameter(name, $"a text of at most {longest} characters"),
    };

    public int Integer(string name, int least) => Value(name) is long number && number >= least && number <= int.MaxValue
        ? (int)number
        : throw Refusal.BadParameter(name, $"a whole number from {least} up");

    /// <summary>A whole number from 0 up, which some calls write as a text.</summary>
    public int Digits(string name) =>
        Value(name) is string text && int.TryParse(text, NumberStyles.None, null, out var number) ? number : Integer(name, least: 0);

    public float Number(string name) => Value(name) switch
    {
        long whole => whole,
        double number => (float)number,
        _ => throw Refusal.BadParameter(name, "a number"),
    };

    /// <summary>False when absent.</summary>
    public bool Flag(string name) => Value(name) switch
    {
        null => false,
        bool flag => flag,
        _ => throw Refusal.BadParameter(name, "true or false"),
    };

    /// <summary>Clients write a list in three ways: as an array, as an array under "$values", or as a text that holds the array.</summary>
    public string[] Texts(string name)
    {
        var list = values[name] switch
        {
            JValue { Value: string text } => Read<JArray>(text),
            JObject tagged => tagged["$values"] as JArray,
            var other => other as JArray,
        };
        return list?.Count <= LongestList && list.All(item => item.Type == JTokenType.String)
            ? [.. list.Select(item => (string)item!)]
            : throw Refusal.BadParameter(name, $"a list of at most {LongestList} texts");
    }

    /// <summary>An object of a few short texts, without its "$type". Empty when absent.</summary>
    public Dictionary<string, string> TextsByName(string name, int most)
    {
        if (!Has(name)) return [];

        var members = (values[name] as JObject)?.Properties().Where(member => member.Name != "$type").ToList();
        return members?.Count <= most && members.TrueForAll(IsShortText)
            ? members.ToDictionary(member => member.Name, member => (string)member.Value!)
            : throw Refusal.BadParameter(name, $"an object of at most {most} short texts");

        static bool IsShortText(JProperty member) =>
            member is { Name: [not '$', ..] and { Length: <= 64 }, Value: JValue { Value: string { Length: <= LongestText } } };
    }

    /// <summary>Returns a hash of all parameters except the session. It is the same on every retry, even after a new sign-in.</summary>
    public string Digest() => Secrets.Digest(string.Join(',', values.Properties().Where(value => value.Name != Wire.Session)));

    object? Value(string name) => values[name] is JValue plain ? plain.Value : values[name];

    static T? Read<T>(string text) where T : JToken
    {
        try
        {
            return Json.Parse(text) as T;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
