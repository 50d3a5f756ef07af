using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>The simulation's static assets: maps, prototypes and graphs, from the files under content/sim.</summary>
public static class SimContent
{
    public const string Folder = "sim";

    /// <summary>The name of the map for a new player's first match.</summary>
    public const string TutorialStage = "Nursery";

    /// <summary>The map of a match, unless its league has others.</summary>
    public static AssetRef<Map> Arena { get; } = AssetRef<Map>.Static("Maps/Courtyard");

    /// <summary>Returns the path of a stage's map.</summary>
    public static string MapPathOf(string stage) => $"Maps/{stage}";

    /// <summary>Loads all static assets. The result never changes, so any number of matches can share it.</summary>
    /// <exception cref="GameDataException"/>
    public static AssetDatabase Load(string? contentFolder = null)
    {
        contentFolder ??= ContentFolder.Root;
        try
        {
            return AssetDatabase.Static(Files(contentFolder).SelectMany(file => Read(contentFolder, file)));
        }
        catch (ArgumentException error)
        {
            throw new GameDataException($"The assets under {Folder}/ each need a path of their own: {error.Message}", error);
        }
    }

    /// <summary>Returns the paths of the files, relative to the content folder and in the same order on every system.</summary>
    internal static IEnumerable<string> Files(string contentFolder)
    {
        var folder = Path.Combine(contentFolder, Folder);
        if (!Directory.Exists(folder)) throw new GameDataException($"There are no assets at {folder}. Build again to put them there.");

        return Directory.GetFiles(folder, "*.json", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(contentFolder, file).Replace('\\', '/'))
            .Order(StringComparer.Ordinal);
    }

    internal static Asset[] Read(string contentFolder, string file)
    {
        try
        {
            return MatchRules.Assets.Deserialize(File.ReadAllText(Path.Combine(contentFolder, file)));
        }
        catch (WireException error)
        {
            throw new GameDataException($"{file} is not a list of assets: {error.Message}", error);
        }
    }
}
