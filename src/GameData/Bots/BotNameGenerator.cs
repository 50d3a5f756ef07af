using Gorvash.Lockstep;

namespace Gorvash.GameData;

/// <summary>
/// Draws bot names from the lists under content/bot-names. A list is one line of names, with only a comma between two of them.
/// </summary>
internal static class BotNameGenerator
{
    public const string Folder = "bot-names";

    public static string FileOf(string list) => $"{Folder}/{list}.txt";

    /// <summary>
    /// Draws names for bots. They are all different and not among the taken ones, provided that
    /// the list has more such names than are needed.
    /// </summary>
    public static string[] GetBotNames(ref RNGSession dice, int count, string list, IEnumerable<string?> taken)
    {
        var all = Read(Path.Combine(ContentFolder.Root, FileOf(list)));
        var names = all.Except(taken, StringComparer.OrdinalIgnoreCase).OfType<string>().ToArray();
        if (names is []) names = all;

        var drawn = new List<int>();
        while (drawn.Count < count)
        {
            var index = dice.Next(0, names.Length);
            if (!drawn.Contains(index) || names.Length <= count) drawn.Add(index);
        }

        return [.. drawn.Select(index => names[index])];
    }

    /// <summary>Reads a list of names. The line break that editors add at the end isn't part of the last name.</summary>
    public static string[] Read(string path)
    {
        if (File.Exists(path)) return File.ReadAllText(path).TrimEnd('\r', '\n').Split(',');

        Log.Error($"ERROR LOADING NAMES FROM FILE {path}");
        return [""];
    }
}
