using System.Globalization;
using Gorvash.Sim;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Gorvash.GameData;

/// <summary>Checks one record's keys against its class and against the `Schema`.</summary>
internal sealed class KeyChecks(CheckedContent content, IRecordTable table, string id, JObject record)
{
    readonly KindRules _rules = Schema.Of(table.Kind);

    public static void Run(CheckedContent content)
    {
        foreach (var table in content.Model.Tables)
            foreach (var (id, record) in content.Records[table.Kind] as JObject ?? [])
                if (record is JObject keys) new KeyChecks(content, table, id, keys).Run();
    }

    /// <summary>Checks that there is a record for each id that the code names.</summary>
    public static void CheckIds(CheckedContent content)
    {
        foreach (var table in content.Model.Tables)
            foreach (var missing in Schema.Of(table.Kind).Ids.Except(table.Ids))
                content.Report(table, missing, "", $"The game needs this record, but it is missing.{Spelling.Hint(missing, table.Ids)}");
    }

    void Run()
    {
        CheckId();
        CheckKeysAreRead();
        foreach (var key in _rules.Required.Where(key => !Values(key).Any())) Report(key, "It is missing or empty.");
        foreach (var key in _rules.NotNegative.Where(key => Values(key).Any(number => number.StartsWith('-'))))
            Report(key, "It must not be negative.");
        foreach (var (key, kind) in _rules.References) CheckReferences(key, kind);
        foreach (var (key, enumeration) in _rules.Names) CheckNames(key, enumeration);
        foreach (var lists in _rules.Lists) CheckLengths(lists);
    }

    void CheckId()
    {
        if (record["id"]?.ToString() != id) Report("id", "It differs from the record's key. Leave it out.");
        if (_rules.ShortIds && !QStringUtf8_27.CanHold(id)) Report("id", TooLong);
    }

    internal static string TooLong => $"A match has room for {QStringUtf8_27.MaxByteCount} bytes of UTF-8. Shorten it.";

    void CheckKeysAreRead()
    {
        var contract = (JsonObjectContract)GameDataJson.Serializer.ContractResolver.ResolveContract(table.RecordType);
        var known = contract.Properties.Where(member => !member.Ignored).Select(member => member.PropertyName!).Append("id").ToList();
        foreach (var key in record.Properties().Select(key => key.Name).Except(known))
            Report(key, $"Nothing reads this key.{Spelling.Hint(key, known)}");
    }

    void CheckReferences(string key, string kind)
    {
        var ids = content.IdsOf(kind).ToList();
        foreach (var unknown in Values(key).Except(ids))
            Report(key, $"There is no \"{unknown}\" among the {kind}.{Spelling.Hint(unknown, ids)}");
    }

    void CheckNames(string key, Type enumeration)
    {
        var names = Enum.GetNames(enumeration);
        foreach (var unknown in Values(key).Except(names))
        {
            var hint = Spelling.Hint(unknown, names);
            Report(key, $"\"{unknown}\" is unknown.{(hint != "" ? hint : $" Use one of {string.Join(", ", names)}.")}");
        }

        // A state that is applied must be described, and a match finds the description by the state's name.
        if (enumeration != typeof(eAlteredStateType) || table == content.Model.alteredStates) return;
        foreach (var name in Values(key).Intersect(names))
        {
            string needed = AlteredStateData.IdOf(Enum.Parse<eAlteredStateType>(name));
            if (!content.Model.alteredStates.ContainsKey(needed))
                Report(key, $"There is no \"{needed}\" among the {content.Model.alteredStates.Kind}.");
        }
    }

    void CheckLengths(ListGroup lists)
    {
        var expected = Length(lists.Lead);
        foreach (var key in lists.Companions.Concat(lists.Optional))
        {
            var length = Length(key);
            var shortest = lists.Optional.Contains(key) ? 0 : lists.Repeats ? Math.Min(1, expected) : expected;
            if (length < shortest || length > expected) Report(key, $"Its length is {length}, and that of \"{lists.Lead}\" is {expected}.");
        }
    }

    int Length(string key) => (record[key] as JArray)?.Count ?? 0;

    /// <summary>Returns the key's value, or all values in its list or lists, without the empty ones.</summary>
    IEnumerable<string> Values(string key) =>
        (record[key] is JContainer list ? list.Descendants() : [record[key]!])
            .OfType<JValue>().Select(value => value.ToString(CultureInfo.InvariantCulture)).Where(text => text != "");

    void Report(string key, string message) => content.Report(table, id, key, message);
}
