using Gorvash.Lockstep;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.GameData;

/// The content as the checks see it, and what they have found. It reads file by file and record by record, so that one
/// mistake does not hide the next.
internal sealed class CheckedContent
{
    readonly Dictionary<Asset, string> _files = [];

    public CheckedContent(string folder)
    {
        foreach (var file in GameDataDocument.Files(folder)) ReadKind(file);
        if (Problems.Count == 0) Model.Load(Records);

        foreach (var file in SimContent.Files(folder)) ReadAssets(folder, file);
        Assets = AssetDatabase.Static(_files.Keys);
    }

    public List<DataProblem> Problems { get; } = [];

    /// The records as they are written, by kind and id.
    public JObject Records { get; } = [];

    public GorvashGameStaticModel Model { get; } = new();

    public AssetDatabase Assets { get; }

    public void Report(IRecordTable table, string id, string key, string message) =>
        Problems.Add(new DataProblem(GameDataDocument.FileOf(table.Kind), id, key, message));

    public void Report(Asset asset, string key, string message) => Problems.Add(new DataProblem(_files[asset], asset.Path, key, message));

    void ReadKind(string file)
    {
        var kind = Path.GetFileNameWithoutExtension(file);
        try
        {
            var table = Model.Tables.FirstOrDefault(table => table.Kind == kind) ?? throw new GameDataException(
                $"The game data has no such kind.{Spelling.Hint(kind, Model.Tables.Select(table => table.Kind))}");

            var records = GameDataDocument.ReadKind(file);
            Records[kind] = records;
            foreach (var (id, record) in records) CheckTypes(table, id, record!);
        }
        catch (GameDataException error)
        {
            Problems.Add(new DataProblem(GameDataDocument.FileOf(kind), "", "", (error.InnerException ?? error).Message));
        }
    }

    void CheckTypes(IRecordTable table, string id, JToken record)
    {
        if (record is not JObject keys)
        {
            if (table.RecordType != typeof(string)) Report(table, id, "", "A record is a set of keys in { }.");
            return;
        }

        foreach (var key in keys.Properties())
        {
            try
            {
                // Read from its text: that refuses a fraction in place of a whole number, which a parsed token would round.
                using var text = new JsonTextReader(new StringReader(new JObject(key).ToString()));
                GameDataJson.Serializer.Deserialize(text, table.RecordType);
            }
            catch (JsonException)
            {
                Report(table, id, key.Name, $"{key.Value.ToString(Formatting.None)} is not the kind of value that this key takes.");
            }
        }
    }

    void ReadAssets(string folder, string file)
    {
        // A text that is too long is cut as it is read, with a line in the log.
        using var capture = Log.Capture((_, line) => Problems.Add(new DataProblem(file, "", "", line)));
        try
        {
            foreach (var asset in SimContent.Read(folder, file))
            {
                var twin = _files.Keys.FirstOrDefault(other => other.Path == asset.Path);
                if (string.IsNullOrEmpty(asset.Path)) Problems.Add(new DataProblem(file, asset.GetType().Name, "Path", "It is missing."));
                else if (twin is not null)
                    Problems.Add(new DataProblem(file, asset.Path, "Path", $"{_files[twin]} has this path already."));
                else _files.Add(asset, file);
            }
        }
        catch (GameDataException error)
        {
            Problems.Add(new DataProblem(file, "", "", (error.InnerException ?? error).Message));
        }
    }
}
