using Gorvash.Engine.Sound;
using Newtonsoft.Json.Linq;

namespace Gorvash.Menus;

/// Finds the mistakes in dialog scripts, which else show only to the newcomer who meets them.
public sealed class DialogChecker
{
    readonly ContentFiles _files;
    readonly Texts _texts;
    readonly SpriteBook _pictures;
    readonly SoundBook _sounds;

    DialogChecker(ContentFiles files)
    {
        _files = files;
        _texts = new Texts(files);
        _pictures = new SpriteBook(files);
        _sounds = new(files);
    }

    public static IReadOnlyList<DataProblem> Check(string? contentFolder = null)
    {
        var checker = new DialogChecker(new ContentFiles(contentFolder ?? ContentFolder.Root));
        return
        [
            .. checker.FilesBelow(DialogScript.Folder, DialogScript.Extension).SelectMany(checker.CheckScript),
            .. checker.FilesBelow("graphs", ".json").SelectMany(checker.CheckGraph),
        ];
    }

    IEnumerable<string> FilesBelow(string folder, string ending) => !Directory.Exists(_files.PathOf(folder)) ? [] :
        from path in Directory.GetFiles(_files.PathOf(folder), "*" + ending, SearchOption.AllDirectories).Order()
        select Path.GetRelativePath(_files.Root, path).Replace('\\', '/');

    IEnumerable<DataProblem> CheckScript(string file)
    {
        var script = new DialogScript(File.ReadAllText(_files.PathOf(file)));
        var unknown =
            from command in script.Commands
            from named in command.Names
            where !Exists(named.Kind, named.Name)
            select new DialogScript.Mistake(command.Line, $"There is no {$"{named.Kind}".ToLowerInvariant()} '{named.Name}'.", false);

        return from mistake in script.Mistakes.Concat(unknown)
            orderby mistake.Line
            select new DataProblem(file, $"line {mistake.Line}", "", mistake.Message);
    }

    IEnumerable<DataProblem> CheckGraph(string file)
    {
        var actions = JObject.Parse(File.ReadAllText(_files.PathOf(file))).Descendants().OfType<JObject>().ToList();
        return [.. MissingScripts(file, actions), .. MissingTargets(file, actions)];
    }

    static IEnumerable<DataProblem> MissingTargets(string file, List<JObject> actions) =>
        from action in actions
        where (string?)action["do"] == nameof(HasTarget)
        let target = (string?)action["target"] ?? ""
        where !TutorialTargets.Has(target)
        select new DataProblem(file, action.Path, "target", $"There is no target '{target}'.");

    IEnumerable<DataProblem> MissingScripts(string file, List<JObject> actions) =>
        from action in actions
        let name = (string?)action["dialogName"]
        let script = DialogScript.FileOf((string?)action["do"] == nameof(LaunchDialog) ? LaunchDialog.Tutorials + name : name)
        where name is not null && !File.Exists(_files.PathOf(script))
        select new DataProblem(file, action.Path, "dialogName", $"There is no script {script}.");

    bool Exists(eScriptName kind, string name) => kind switch
    {
        eScriptName.Text => _texts.In(DialogMessageData.ScriptSheet).Has(name),
        eScriptName.Character => new DialogCharacterData(name).Toy is not null,
        eScriptName.Target => TutorialTargets.Has(name),
        eScriptName.Picture => _pictures.Has(name),
        eScriptName.Sound => _sounds.Has(name),
        _ => UIParticlesEffects.All.ContainsKey(name),
    };
}
