using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// <summary>A machine whose sub-machines are loaded when they are first wanted, from the graphs `folderPath/prefix + name`.</summary>
public class AsyncLoadedFsm(string graphName, string folderPath, string prefix) : Fsm(graphName)
{
    public SubFSMLoader Loader => field ??= new SubFSMLoader(folderPath, prefix, Node, Library);

    public object? Controller { get; private set; }

    public override void SetReferences(object? controller) => Controller = controller;

    public void EnableSubFsm(string subFsmName)
    {
        if (Loader.Load(subFsmName) is not { } machine) return;

        if (!Descendants.Contains(machine)) Descendants.Add(machine);
        machine.SetReferences(Controller);
        machine.Node.Active = true;
        machine.Enable();
    }
}

/// <summary>Creates machines from the graphs of one folder, and keeps them under a node. Creates each machine only once.</summary>
public sealed class SubFSMLoader
{
    readonly Dictionary<string, AsyncLoadedFsm> _instances = [];
    readonly string _folderPath, _prefix;
    readonly Node _container;
    readonly FsmGraphLibrary _library;

    /// <summary>Takes over machines that are already in the container. If two have the same name, uses the first.</summary>
    public SubFSMLoader(string folderPath, string prefix, Node container, FsmGraphLibrary library)
    {
        ArgumentException.ThrowIfNullOrEmpty(folderPath);
        ArgumentException.ThrowIfNullOrEmpty(prefix);
        _folderPath = folderPath;
        _prefix = prefix;
        _container = container;
        _library = library;

        foreach (var child in container.Children)
            if (child.Name.Contains(prefix) && child.Get<AsyncLoadedFsm>() is { } machine)
                _instances.TryAdd(child.Name.Replace(prefix, ""), machine);
    }

    public IReadOnlyDictionary<string, AsyncLoadedFsm> InstancesInScene => _instances;

    public bool Exists(string suffix) => _library.Exists(GraphOf(suffix));

    public AsyncLoadedFsm? Load(string name) => _instances.GetValueOrDefault(name) ?? (Expect(name) ? Instantiate(name, null) : null);

    /// <summary>Loads a machine, and reads its file without blocking the main thread. Returns null if there is no such graph.</summary>
    public Task<AsyncLoadedFsm?> LoadAsync(string name)
    {
        if (_instances.TryGetValue(name, out var known) || !Expect(name)) return AsyncTask.FromResult(known);

        var loaded = new TaskCompletionSource<AsyncLoadedFsm?>();
        _container.Tree!.StartRoutine(Read(name, loaded));
        return loaded.Task;
    }

    IEnumerator<Wait> Read(string name, TaskCompletionSource<AsyncLoadedFsm?> loaded)
    {
        var reading = File.ReadAllTextAsync(_library.PathOf(GraphOf(name)));
        yield return Wait.Until(() => reading.IsCompleted);
        try
        {
            loaded.SetResult(_instances.GetValueOrDefault(name) ?? Instantiate(name, reading.GetAwaiter().GetResult()));
        }
        catch (Exception error)
        {
            loaded.SetException(error);
        }
    }

    AsyncLoadedFsm Instantiate(string name, string? text)
    {
        var machine = new AsyncLoadedFsm(GraphOf(name), _folderPath, _prefix) { GraphText = text };
        _container.Add(new Node(_prefix + name) { machine });
        machine.Initialize();
        return _instances[name] = machine;
    }

    bool Expect(string name)
    {
        var exists = Exists(name);
        if (!exists) Log.Error("No prefab found at path " + GraphOf(name));
        return exists;
    }

    string GraphOf(string name) => $"{_folderPath.TrimEnd('/')}/{_prefix}{name}";
}
