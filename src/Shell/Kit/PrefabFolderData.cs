namespace Gorvash.Workshop;

/// What a folder of templates holds: the prefix that their names share, and the names without it.
sealed record PrefabFolderData(string FolderPath, string PrefabsPrefix, string[] PrefabNames)
{
    public static PrefabFolderData Read(string folderPath, Catalogue<Node> templates)
    {
        var folder = WithSlash(folderPath);
        var names = templates.Names
            .Where(path => path.StartsWith(folder, StringComparison.Ordinal))
            .Select(path => path[folder.Length..])
            .Where(name => !name.Contains('/'))
            .ToArray();

        var prefix = FindPrefix(names);
        return new(folderPath, prefix, prefix == "" ? names : Array.ConvertAll(names, name => name.Replace(prefix, "")));
    }

    internal static string WithSlash(string folderPath) => folderPath == "" || folderPath.EndsWith('/') ? folderPath : folderPath + "/";

    static string FindPrefix(string[] names)
    {
        if (names is []) return "";
        if (names is [var only]) return only[..(only.LastIndexOf('_') + 1)];

        var shared = names[0][..names.Min(name => name.AsSpan().CommonPrefixLength(names[0]))];

        // The zero of 01, 02 and so on belongs to the number.
        return shared.EndsWith('0') ? shared[..^1] : shared;
    }
}
