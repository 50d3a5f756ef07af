using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.GameData;

/// <summary>All static game data as the one text that the server hands out: {"gameData":{kind:{id:record}}}.</summary>
public sealed class GameDataDocument
{
    public const string RootKey = "gameData";

    public GameDataDocument(JObject gameData)
    {
        GameData = gameData;
        Text = $"{{\"{RootKey}\":{gameData.ToString(Formatting.None)}}}";
        Md5 = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(Text)));
    }

    /// <summary>The tables by kind.</summary>
    public JObject GameData { get; }

    public string Text { get; }

    public string Md5 { get; }

    /// <summary>
    /// The document's file name. It changes with the text, so that no cache between server and client can return an older one.
    /// </summary>
    public string Name => $"gamedata_{Md5[..8]}.json";

    /// <summary>Builds the document from the content's files. Their comments and layout don't change it.</summary>
    /// <exception cref="GameDataException"/>
    public static GameDataDocument Assemble(string? contentFolder = null)
    {
        var folder = new GameDataFolder(contentFolder ?? ContentFolder.Root);
        return new GameDataDocument(folder.Merge(folder.Files.SelectMany(folder.Read)));
    }
}

/// <summary>Game data that cannot be used; the message says where and why.</summary>
public sealed class GameDataException(string message, Exception? cause = null) : Exception(message, cause);
