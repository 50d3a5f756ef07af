namespace Gorvash.GameData.Tests;

/// <summary>A copy of the game's own content, in which a test can change something.</summary>
sealed class ContentCopy : IDisposable
{
    /// <summary>Copies these folders, or everything if none is named.</summary>
    public ContentCopy(params string[] folders)
    {
        foreach (var file in folders is [] ? FilesOf("") : folders.SelectMany(FilesOf))
        {
            var copy = Path.Combine(Root, Path.GetRelativePath(ContentFolder.Root, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    public string Root { get; } = Directory.CreateTempSubdirectory("gorvash-content").FullName;

    public void Dispose() => Directory.Delete(Root, recursive: true);

    public void Write(string file, string text) => File.WriteAllText(Path.Combine(Root, file), text);

    public void Replace(string file, string old, string replacement) =>
        Write(file, File.ReadAllText(Path.Combine(Root, file)).Replace(old, replacement));

    static string[] FilesOf(string folder) =>
        Directory.GetFiles(Path.Combine(ContentFolder.Root, folder), "*", SearchOption.AllDirectories);
}
