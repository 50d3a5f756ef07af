using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.GameData;

/// <summary>The records of one kind, by id. They keep the document's order, since seeded draws pick them by their index.</summary>
public sealed class RecordTable<T>(string kind) : OrderedDictionary<string, T>, IRecordTable where T : class
{
    public string Kind => kind;

    public Type RecordType => typeof(T);

    IEnumerable<string> IRecordTable.Ids => Keys;

    public T? Find(string? id) => id is not null && TryGetValue(id, out var record) ? record : null;

    Action IRecordTable.Prepare(JToken? records)
    {
        if (records is null or { Type: JTokenType.Null }) return Clear;
        if (records is not JObject byId) throw new GameDataException($"\"{kind}\" must be an object of records by id, not {records.Type}.");

        var read = byId.Properties().Select(record => (record.Name, Read(record))).ToList();
        return () =>
        {
            Clear();
            foreach (var (id, record) in read) Add(id, record);
        };
    }

    T Read(JProperty record)
    {
        try
        {
            return record.Value.ToObject<T>(GameDataJson.Serializer) ?? throw new JsonException("It is null.");
        }
        catch (Exception error) when (error is JsonException or ArgumentException or FormatException or OverflowException)
        {
            throw new GameDataException($"The record \"{record.Name}\" of \"{kind}\" cannot be read: {error.Message}", error);
        }
    }
}

/// <summary>A table of the document, with any type of record.</summary>
public interface IRecordTable
{
    /// <summary>The table's key in the document, and in the files of content/gamedata.</summary>
    string Kind { get; }

    Type RecordType { get; }

    IEnumerable<string> Ids { get; }

    /// <summary>
    /// Reads the records without changing the table, and returns an action that puts them into it. That way
    /// a document is loaded as a whole or not at all.
    /// </summary>
    Action Prepare(JToken? records);

    void Clear();
}
