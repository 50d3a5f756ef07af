/*
 * Checks the content folder for names that dialog scripts, state graphs and maps use but nothing
 * defines. `Check` builds one checker, whose constructor loads the known names and collects the
 * graphs that code runs, and then passes the files of each kind to `CheckScript`, `CheckGraph` or
 * `CheckTriggers`. They look names up in those shared lists and turn each mistake into a
 * `DataProblem` with its file, its place and a spelling hint. Nothing is changed on disk.
 */
using System.Reflection;
using Gorvash.Client.Kernel;
using Gorvash.Engine.Sound;
using Gorvash.Sim;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.Menus;

/// <summary>Finds mistakes in dialog scripts and state graphs. Otherwise only new players would come across them.</summary>
public sealed class DialogChecker
{
    readonly ContentFiles _files;
    readonly Texts _texts;
    readonly SpriteBook _pictures;
    readonly SoundBook _sounds;
    readonly FsmGraphLibrary _game;

    /// <summary>The graphs that C# code runs by name, each with the library of its project's actions.</summary>
    readonly Dictionary<string, (MachineGraph Graph, FsmGraphLibrary Library)> _machines = [];

    DialogChecker(ContentFiles files, Assembly[] samples)
    {
        // Must be set before `AddMachines` is called, which takes the graph folder's path from it.
        _files = files;
        _texts = new Texts(files);
        _pictures = new SpriteBook(files);
        _sounds = new(files);
        // The tutorials have one graph for each member of `eTutorial`, so a new member makes its
        // graph's name known here. This library is kept, because dialog graphs outside `_machines`
        // are checked with it too.
        _game = AddMachines(typeof(DialogChecker).Assembly, [
            .. MachineGraph.In(typeof(Fsm).Assembly), .. Enum.GetNames<eTutorial>().Select(TutorialController.GraphOf),
        ]);
        foreach (var project in samples) AddMachines(project, MachineGraph.In(project));
    }

    /// <summary>Returns all mistakes. `samples` are the projects above this one that have graphs of their own.</summary>
    public static IReadOnlyList<DataProblem> Check(string contentFolder, params Assembly[] samples)
    {
        var checker = new DialogChecker(new ContentFiles(contentFolder), samples);
        return
        [
            .. checker.FilesBelow(DialogScript.Folder, DialogScript.Extension).SelectMany(checker.CheckScript),
            .. checker.FilesBelow("graphs", ".json").SelectMany(checker.CheckGraph),
            .. checker.FilesBelow("sim/maps", ".json").SelectMany(checker.CheckTriggers),
        ];
    }

    /// <summary>
    /// Makes one library for each project, as a graph may only use the actions its own project
    /// knows. Graph names must be unique across all projects, since `Add` throws on a duplicate.
    /// </summary>
    FsmGraphLibrary AddMachines(Assembly project, IEnumerable<MachineGraph> graphs)
    {
        var library = new FsmGraphLibrary(_files.PathOf("graphs"), project);
        foreach (var graph in graphs) _machines.Add(graph.Name, (graph, library));
        return library;
    }

    /// <summary>
    /// Returns paths relative to the content root, with forward slashes on every platform, because
    /// `CheckGraph` compares them with graph names. They are sorted, so the problems come in a
    /// steady order. A missing folder counts as empty.
    /// </summary>
    IEnumerable<string> FilesBelow(string folder, string ending) => !Directory.Exists(_files.PathOf(folder)) ? [] :
        from path in Directory.GetFiles(_files.PathOf(folder), "*" + ending, SearchOption.AllDirectories).Order()
        select Path.GetRelativePath(_files.Root, path).Replace('\\', '/');

    IEnumerable<DataProblem> CheckScript(string file)
    {
        var script = new DialogScript(File.ReadAllText(_files.PathOf(file)));
        // The parser knows only the form of a command. Whether its names exist is checked here,
        // and both kinds of mistakes are then merged by line.
        var unknown =
            from command in script.Commands
            from named in command.Names
            where !Exists(named.Kind, named.Name)
            let hint = Spelling.Hint(named.Name, Known(named.Kind))
            select new DialogScript.Mistake(command.Line, $"There is no {$"{named.Kind}".ToLowerInvariant()} '{named.Name}'.{hint}", false);

        return from mistake in script.Mistakes.Concat(unknown)
               orderby mistake.Line
               select new DataProblem(file, $"line {mistake.Line}", "", mistake.Message);
    }

    IEnumerable<DataProblem> CheckGraph(string file)
    {
        // For example, `graphs/dialogs/intro.json` becomes `dialogs/intro`.
        var name = Path.ChangeExtension(Path.GetRelativePath("graphs", file), null).Replace('\\', '/');
        // A branching dialog is started by its name. Every other graph belongs to a machine.
        if (!_machines.ContainsKey(name) && !name.StartsWith("dialogs/"))
        {
            // Only machines without a file are suggested, since a graph that nothing runs is
            // probably a misspelt name for one of them.
            var missing = _machines.Keys.Where(other => !File.Exists(_files.PathOf($"graphs/{other}.json")));
            return [new DataProblem(file, "", "", $"Nothing runs a graph with this name.{Spelling.Hint(name, missing)}")];
        }

        // A dialog graph that no machine claims is checked under its own name with the game's
        // actions.
        var (graph, library) = _machines.GetValueOrDefault(name, (name, _game));
        var mistakes = library.Check(graph);
        // The names inside the actions are looked up only once the library has no complaints about
        // the graph.
        if (mistakes.Count > 0) return mistakes.Select(mistake => new DataProblem(file, mistake.Place, "", mistake.Message));

        // Takes the objects at any depth, so actions are found wherever they are nested. The
        // methods below pick theirs by its `do` or `dialogName` field.
        var actions = JObject.Parse(File.ReadAllText(_files.PathOf(file))).Descendants().OfType<JObject>().ToList();
        return [.. MissingScripts(file, actions), .. MissingTargets(file, actions), .. MissingScreens(file, actions)];
    }

    /// <summary>
    /// The `do` value is compared with the class name, so renaming the class also changes what is
    /// searched for in the graphs. An action without a target is looked up under an empty name.
    /// </summary>
    static IEnumerable<DataProblem> MissingTargets(string file, List<JObject> actions) =>
        from action in actions
        where (string?)action["do"] == nameof(HasTarget)
        let target = (string?)action["target"] ?? ""
        where !TutorialTargets.Has(target)
        let hint = Spelling.Hint(target, TutorialTargets.Names)
        select new DataProblem(file, action.Path, "target", $"There is no target '{target}'.{hint}");

    static IEnumerable<DataProblem> MissingScreens(string file, List<JObject> actions) =>
        from action in actions
        where (string?)action["do"] == nameof(IsScreenOnTop)
        let screen = (string?)action["screen"] ?? ""
        where !TutorialEvents.Screens.Contains(screen)
        let hint = Spelling.Hint(screen, TutorialEvents.Screens)
        select new DataProblem(file, action.Path, "screen", $"There is no screen '{screen}'.{hint}");

    /// <summary>
    /// `LaunchDialog` takes names relative to the tutorials' folder, so the prefix is added for it
    /// alone. Any other object with a `dialogName` gives the name in full.
    /// </summary>
    IEnumerable<DataProblem> MissingScripts(string file, List<JObject> actions) =>
        from action in actions
        let name = (string?)action["dialogName"]
        let script = DialogScript.FileOf((string?)action["do"] == nameof(LaunchDialog) ? LaunchDialog.Tutorials + name : name)
        where name is not null && !File.Exists(_files.PathOf(script))
        let hint = Spelling.Hint(script, FilesBelow(DialogScript.Folder, DialogScript.Extension))
        select new DataProblem(file, action.Path, "dialogName", $"There is no script {script}.{hint}");

    /// <summary>Reports trigger areas of a map that raise an event unknown to tutorials.</summary>
    IEnumerable<DataProblem> CheckTriggers(string file) =>
        from field in ReadMap(file).DescendantsAndSelf().OfType<JProperty>()
        where field.Name == nameof(TriggerArea.triggerEvent)
        let name = $"{field.Value}"
        where !TutorialEvents.All.Contains(name)
        select new DataProblem(file, field.Path, "", $"There is no event '{name}'.{Spelling.Hint(name, TutorialEvents.All)}");

    /// <summary>Returns an empty array if the map can't be read. The data checker reports why.</summary>
    JContainer ReadMap(string file)
    {
        // Only errors in the JSON are caught, so a file that can't be opened still throws. A root
        // that is a plain value gives an empty array too, in which `CheckTriggers` finds nothing.
        try
        {
            // Without settings, `Parse` returns only the comment if the file begins with one.
            return JToken.Parse(File.ReadAllText(_files.PathOf(file)), new JsonLoadSettings()) as JContainer ?? new JArray();
        }
        catch (JsonException)
        {
            return new JArray();
        }
    }

    /// <summary>
    /// Supplies the names both for `Exists` and for the hints. Scripts write characters without
    /// their prefix, so `HERO_RIDADEZ` is listed as `RIDADEZ`. The last arm takes every remaining
    /// kind as a particle effect, so a new kind needs an arm of its own.
    /// </summary>
    IEnumerable<string> Known(eScriptName kind) => kind switch
    {
        eScriptName.Text => _texts.In(DialogMessageData.ScriptSheet).Keys,
        eScriptName.Character => HeroToy.All.Select(hero => hero.HeroId.Replace("HERO_", "")).Append(CommonCommandModel.CHARACTER_NONE),
        eScriptName.Target => TutorialTargets.Names,
        eScriptName.Event => TutorialEvents.All,
        eScriptName.Picture => _pictures.Names,
        eScriptName.Sound => _sounds.Names,
        _ => UIParticlesEffects.All.Keys,
    };

    /// <summary>
    /// Targets are decided by `Has`, as in `MissingTargets`, so that scripts and graphs accept the
    /// same names. `Names` only feeds their hints.
    /// </summary>
    bool Exists(eScriptName kind, string name) => kind == eScriptName.Target ? TutorialTargets.Has(name) : Known(kind).Contains(name);
}
