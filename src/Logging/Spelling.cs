namespace Gorvash;

/// <summary>Suggests the right name in messages about a name that doesn't exist.</summary>
public static class Spelling
{
    const int MostSlips = 2;

    /// <summary>Returns a sentence with the known word that was probably meant, or an empty text.</summary>
    public static string Hint(string word, IEnumerable<string> known) =>
        Nearest(word, known) is { } nearest ? $" Did you mean \"{nearest}\"?" : "";

    /// <summary>Returns the known word that was probably meant, or null.</summary>
    public static string? Nearest(string word, IEnumerable<string> known)
    {
        // Words of a very different length need no comparison. This also limits the time that a long word from another player can take.
        var similar = known.Where(other => Math.Abs(other.Length - word.Length) <= MostSlips);
        return similar.MinBy(other => Slips(word, other)) is { } nearest && Slips(word, nearest) <= MostSlips ? nearest : null;
    }

    /// <summary>
    /// Returns how many letters must be added, dropped or changed to get from one word to the other. Ignores upper and lower case.
    /// </summary>
    static int Slips(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        foreach (var letter in a)
        {
            var diagonal = row[0]++;
            for (var i = 1; i <= b.Length; i++)
            {
                var change = char.ToUpperInvariant(letter) == char.ToUpperInvariant(b[i - 1]) ? 0 : 1;
                (diagonal, row[i]) = (row[i], Math.Min(diagonal + change, Math.Min(row[i], row[i - 1]) + 1));
            }
        }

        return row[^1];
    }
}
