using System.Numerics;
using Autofac;

namespace Gorvash.Engine;

/// <summary>The running world of nodes: its scenes, clocks and input. A program has one; a test makes its own.</summary>
public sealed class NodeTree : IDisposable
{
    readonly List<Scene> _scenes = [];
    readonly List<Component> _newcomers = [];
    readonly UpdateList _updates = new(Hook.Update);
    readonly UpdateList _lateUpdates = new(Hook.LateUpdate);
    readonly List<IRunningSet> _runningSets = [];

    /// <summary>The running sets that take a kind of component, so that not every set is asked about every component.</summary>
    readonly Dictionary<ComponentKind, List<IRunningSet>> _setsOfKinds = [];

    readonly List<TreeService> _services = [];
    readonly HashSet<string> _reported = [];

    /// <summary>
    /// Creates the tree and its main scene. The scene's scope is a child of `outer`, and also has the tree, its clock, input and services.
    /// </summary>
    public NodeTree(ILifetimeScope? outer = null, Action<ContainerBuilder>? install = null)
    {
        Routines = new RoutineRunner(this);
        Main = new Scene(this, "Main", outer ?? new ContainerBuilder().Build(), builder =>
        {
            builder.RegisterInstance(this).ExternallyOwned();
            builder.RegisterInstance(Clock);
            builder.RegisterInstance(Input);
            builder.RegisterInstance(Input.Keyboard);

            // Seeded, so that a run can be repeated exactly. A program can register a `Random` of its own in `install`.
            builder.RegisterInstance(new Random(1));
            builder.RegisterSource(new TreeServiceSource(this));
            install?.Invoke(builder);
        });
        _scenes.Add(Main);
    }

    public Clock Clock { get; } = new();
    public InputState Input { get; } = new();

    /// <summary>In pixels.</summary>
    public Vector2 ScreenSize { get; set; } = new(1920, 1080);

    /// <summary>The scene that is never unloaded.</summary>
    public Scene Main { get; }

    public IReadOnlyList<Scene> Scenes => _scenes;

    /// <summary>The first scene that was loaded after the main one, usually in place of all others. `Main` if there is none.</summary>
    public Scene ActiveScene => Scenes[Math.Min(1, Scenes.Count - 1)];

    /// <summary>If true, an exception in a hook, routine or tween leaves `Step`, as tests want. If false, it is only logged.</summary>
    public bool Strict { get; set; } = true;

    public bool QuitRequested { get; private set; }

    /// <summary>
    /// Called when the player closes the window.
    /// Returns true to keep it open, either to ask a question or until the program ends by itself.
    /// </summary>
    public Func<bool>? Closing { get; set; }

    /// <summary>Most pictures per second. Null follows the refresh rate of the screen.</summary>
    public int? TargetFrameRate { get; set; }

    internal RoutineRunner Routines { get; }

    /// <summary>The components whose activity is changing. Nested changes add theirs at the end of the same list.</summary>
    internal List<Component> Affected { get; } = [];

    public Node Add(Node node) => Main.Add(node);

    public Scene LoadScene(string name, SceneMode mode, Action<ContainerBuilder>? install = null, Action<Scene>? build = null)
    {
        if (mode == SceneMode.Single) UnloadScenes();

        var scene = new Scene(this, name, Main.Scope, install);
        _scenes.Add(scene);
        try
        {
            build?.Invoke(scene);
            return scene;
        }
        catch
        {
            scene.Unload();
            throw;
        }
    }

    public Scene? FindScene(string name)
    {
        foreach (var scene in _scenes)
            if (scene.Name == name) return scene;
        return null;
    }

    /// <summary>Starts a routine that no node owns, so that it runs until it is done or stopped.</summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => Routines.Start(steps, null);

    /// <summary>A list that always holds the running components that are a T, in no particular order.</summary>
    public IReadOnlyList<T> Running<T>() where T : class
    {
        foreach (var known in _runningSets)
            if (known is RunningSet<T> found) return found.Members;

        var set = new RunningSet<T>();
        _runningSets.Add(set);
        _setsOfKinds.Clear();
        foreach (var component in AllComponents())
            if (component.IsRunning) set.Add(component);
        return set.Members;
    }

    /// <summary>Returns the tree's service of type T. For code that can't have it injected, such as a tween.</summary>
    internal T Service<T>() where T : TreeService
    {
        foreach (var known in _services)
            if (known is T found) return found;
        return Main.Scope.Resolve<T>();
    }

    /// <summary>
    /// Advances everything by one picture: the clock, input, components, routines and services. Only the drawing is left to the caller.
    /// </summary>
    public void Step(float realSeconds)
    {
        Clock.Advance(realSeconds);
        Input.Advance();
        RunServices(static service => service.BeforeUpdate());
        RunFirstFrames();
        _updates.Run();
        Routines.Run();
        RunServices(static service => service.AfterUpdate());
        RunFirstFrames();
        _lateUpdates.Run();
        RunServices(static service => service.AfterLateUpdate());
    }

    /// <summary>Runs as many steps as fill the given number of seconds, without waiting in between.</summary>
    public void Run(float seconds, float step = 1f / 60)
    {
        for (var steps = (int)MathF.Ceiling(seconds / step - 0.001f); steps > 0; steps--) Step(step);
    }

    /// <summary>Called when the player wants to close the window. Quits, unless `Closing` returns true.</summary>
    public void Close()
    {
        if (Closing?.Invoke() != true) Quit();
    }

    /// <summary>Sets `QuitRequested`, which ends the loop that steps the tree.</summary>
    public void Quit() => QuitRequested = true;

    /// <summary>Logs a failure once, since what fails in an update fails sixty times a second.</summary>
    public void Report(string what, Exception error)
    {
        if (_reported.Add(what + error.Message)) Log.Error(what, error);
    }

    public void Dispose()
    {
        if (!Main.IsLoaded) return;
        foreach (var component in AllComponents()) component.Call(Hook.Quit);
        UnloadScenes();
        Main.Close();
        Routines.StopAll();
        for (var i = _services.Count - 1; i >= 0; i--) _services[i].Dispose();
    }

    internal void Add(TreeService service)
    {
        service.Tree = this;
        _services.Add(service);
    }

    internal void Forget(Scene scene) => _scenes.Remove(scene);

    internal void Register(Component component, bool needsFirstFrame)
    {
        if (needsFirstFrame && component.Kind.HasFirstFrame) _newcomers.Add(component);
        if (component.Kind.Updates) _updates.Add(component);
        if (component.Kind.LateUpdates) _lateUpdates.Add(component);
        foreach (var set in SetsOf(component)) set.Add(component);
    }

    internal void Unregister(Component component)
    {
        if (component.Kind.Updates) _updates.Remove(component);
        if (component.Kind.LateUpdates) _lateUpdates.Remove(component);
        foreach (var set in SetsOf(component)) set.Remove(component);
    }

    List<IRunningSet> SetsOf(Component component) =>
        _setsOfKinds.TryGetValue(component.Kind, out var known) ? known : _setsOfKinds[component.Kind] = FindSetsOf(component);

    List<IRunningSet> FindSetsOf(Component component) => _runningSets.FindAll(set => set.Takes(component));

    void RunFirstFrames()
    {
        for (var i = 0; i < _newcomers.Count; i++) _newcomers[i].Call(Hook.FirstFrame);
        _newcomers.Clear();
    }

    void RunServices(Action<TreeService> stage)
    {
        for (var i = 0; i < _services.Count; i++)
        {
            try
            {
                stage(_services[i]);
            }
            catch (Exception error) when (!Strict)
            {
                Report($"{_services[i].GetType().Name} failed", error);
            }
        }
    }

    void UnloadScenes()
    {
        while (_scenes.Count > 1) _scenes[^1].Unload();
    }

    List<Component> AllComponents()
    {
        var all = new List<Component>();
        foreach (var scene in _scenes) scene.Root.GetAllInChildren(all);
        return all;
    }
}
