using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.GameData;

/// All static game data as the one text that the server hands out: {"gameData":{kind:{id:record}}}.
public sealed class GameDataDocument
{
    public const string RootKey = "gameData";

    /// The folder of the content that holds one file per kind.
    public const string Folder = "gamedata";

    public GameDataDocument(JObject gameData)
    {
        GameData = gameData;
        Text = $"{{\"{RootKey}\":{gameData.ToString(Formatting.None)}}}";
        Md5 = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(Text)));
    }

    /// The tables by kind.
    public JObject GameData { get; }

    public string Text { get; }

    public string Md5 { get; }

    /// Changes with the text, so that no cache on the way can hand out an older one.
    public string Name => $"gamedata_{Md5[..8]}.json";

    /// Puts the document together from the content's files. Their comments and layout leave no trace in it.
    public static GameDataDocument Assemble(string? contentFolder = null)
    {
        var gameData = new JObject();
        foreach (var file in Files(contentFolder ?? ContentFolder.Root)) gameData[Path.GetFileNameWithoutExtension(file)] = ReadKind(file);
        return new GameDataDocument(gameData);
    }

    internal static string FileOf(string kind) => $"{Folder}/{kind}.json";

    internal static IEnumerable<string> Files(string contentFolder)
    {
        var folder = Path.Combine(contentFolder, Folder);
        if (!Directory.Exists(folder)) throw new GameDataException($"There is no game data at {folder}. Build again to put it there.");

        return Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal);
    }

    internal static JObject ReadKind(string file)
    {
        JObject records;
        try
        {
            records = GameDataJson.Parse(File.ReadAllText(file));
        }
        catch (JsonException error)
        {
            throw new GameDataException($"{Folder}/{Path.GetFileName(file)} is not a JSON object of records: {error.Message}", error);
        }

        // An id is written once, as the record's key.
        foreach (var (id, value) in records)
            if (value is JObject record && !record.ContainsKey("id")) record.AddFirst(new JProperty("id", id));
        return records;
    }
}
