using System.Xml;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.Sound;
using Gorvash.Engine.UI;
using Gorvash.GameData;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.CheckData;

/// <summary>
/// Reports texts, sounds, music and pictures that can't be read. The game logs these mistakes, and goes on without the file or the entry.
/// </summary>
sealed class FileChecker
{
    readonly ContentFiles _files;
    readonly List<DataProblem> _problems = [];

    FileChecker(ContentFiles files) => _files = files;

    public static IReadOnlyList<DataProblem> Check(string contentFolder)
    {
        var checker = new FileChecker(new ContentFiles(contentFolder));
        using var capture = Log.Capture((_, line) => checker.Report(line));
        checker.ReadTexts();
        checker.ReadMusic();
        checker.ReadPictures();
        checker.ReadShell();
        foreach (var folder in new[] { "graphs", "texts", "sounds", "music" }) checker.FindRepeatedKeys(folder);
        return checker._problems;
    }

    void ReadTexts()
    {
        if (!Directory.Exists(_files.PathOf("texts"))) return;

        var texts = new Texts(_files);
        foreach (var language in texts.Languages) texts.SwitchTo(language);
    }

    void ReadMusic()
    {
        Catalogue("sounds", () => new SoundBook(_files));
        foreach (var file in _files.In("music", "playlists.json")) ContentFiles.ReadEntries<string[]>(file);
        foreach (var file in _files.In("music", "contexts.json")) ContentFiles.ReadEntries<MusicContext>(file);
    }

    void ReadPictures()
    {
        Catalogue("pictures", () => new TextTags(_files, new SpriteBook(_files)));
        foreach (var file in Directory.GetFiles(_files.Root, "*.svg", SearchOption.AllDirectories))
        {
            // The game's own reader takes ten times as long, and forgives everything but this.
            try
            {
                using var picture = XmlReader.Create(file, new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
                picture.MoveToContent();
                if (picture.LocalName != "svg") Report(file, "It is no SVG picture.");
                while (picture.Read()) { }
            }
            catch (XmlException error)
            {
                Report(file, error.Message);
            }
        }
    }

    void ReadShell()
    {
        foreach (var file in _files.In("shell", "*.json")) ContentFiles.ReadEntries<JToken>(file);
    }

    /// <summary>Reports objects that have a key twice. The game would use only the last one.</summary>
    void FindRepeatedKeys(string folder)
    {
        if (!Directory.Exists(_files.PathOf(folder))) return;

        var strict = new JsonLoadSettings { DuplicatePropertyNameHandling = DuplicatePropertyNameHandling.Error };
        foreach (var file in Directory.GetFiles(_files.PathOf(folder), "*.json", SearchOption.AllDirectories))
        {
            try
            {
                JToken.Parse(File.ReadAllText(file), strict);
            }
            catch (JsonReaderException error) when (error.Message.Contains("already exists"))
            {
                Report(file, error.Message);
            }
        }
    }

    /// <summary>Creates a catalogue, and reports if two of its files or entries have the same name.</summary>
    void Catalogue(string folder, Func<object> create)
    {
        try
        {
            create();
        }
        catch (ArgumentException error)
        {
            _problems.Add(new DataProblem(folder, "", "", error.Message));
        }
    }

    /// <summary>Reports a line of the log with the file that it names.</summary>
    void Report(string line)
    {
        var files = Directory.GetFiles(_files.Root, "*", SearchOption.AllDirectories);
        Report(files.FirstOrDefault(line.Contains) ?? _files.Root, line);
    }

    void Report(string file, string message)
    {
        var relative = Path.GetRelativePath(_files.Root, file).Replace('\\', '/');
        _problems.Add(new DataProblem(relative, "", "", message.Replace(file, relative)));
    }
}
