using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// Makes machines from the graphs of one folder, each once, and keeps them under a node.
public sealed class SubFSMLoader
{
    readonly Dictionary<string, AsyncLoadedFsm> instances = [];
    readonly string folderPath, prefix;
    readonly Node container;
    readonly FsmGraphLibrary library;

    /// Machines that the container holds already are adopted; of two with one name, the first.
    public SubFSMLoader(string folderPath, string prefix, Node container, FsmGraphLibrary library)
    {
        ArgumentException.ThrowIfNullOrEmpty(folderPath);
        ArgumentException.ThrowIfNullOrEmpty(prefix);
        (this.folderPath, this.prefix, this.container, this.library) = (folderPath, prefix, container, library);

        foreach (var child in container.Children)
            if (child.Name.Contains(prefix) && child.Get<AsyncLoadedFsm>() is { } machine)
                instances.TryAdd(child.Name.Replace(prefix, ""), machine);
    }

    public IReadOnlyDictionary<string, AsyncLoadedFsm> InstancesInScene => instances;

    public bool Exists(string suffix) => library.Exists(GraphOf(suffix));

    public AsyncLoadedFsm? Load(string name) => instances.GetValueOrDefault(name) ?? (Expect(name) ? Instantiate(name, null) : null);

    /// Reads the file beside the main thread, and completes on it.
    public Task<AsyncLoadedFsm?> LoadAsync(string name)
    {
        if (instances.TryGetValue(name, out var known) || !Expect(name)) return AsyncTask.FromResult(known);

        var loaded = new TaskCompletionSource<AsyncLoadedFsm?>();
        container.Tree!.StartRoutine(Read(name, loaded));
        return loaded.Task;
    }

    IEnumerator<Wait> Read(string name, TaskCompletionSource<AsyncLoadedFsm?> loaded)
    {
        var reading = File.ReadAllTextAsync(library.PathOf(GraphOf(name)));
        yield return Wait.Until(() => reading.IsCompleted);
        try
        {
            loaded.SetResult(instances.GetValueOrDefault(name) ?? Instantiate(name, reading.GetAwaiter().GetResult()));
        }
        catch (Exception error)
        {
            loaded.SetException(error);
        }
    }

    AsyncLoadedFsm Instantiate(string name, string? text)
    {
        var machine = new AsyncLoadedFsm(GraphOf(name), folderPath, prefix) { GraphText = text };
        container.Add(new Node(prefix + name) { machine });
        machine.Initialize();
        return instances[name] = machine;
    }

    bool Expect(string name)
    {
        var exists = Exists(name);
        if (!exists) Log.Error("No prefab found at path " + GraphOf(name));
        return exists;
    }

    string GraphOf(string name) => $"{folderPath.TrimEnd('/')}/{prefix}{name}";
}
