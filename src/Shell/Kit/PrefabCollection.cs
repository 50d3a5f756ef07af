using System.Numerics;

namespace Gorvash.Shell;

/// <summary>What a folder of templates holds: the prefix that their names share, and the names without it.</summary>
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

/// <summary>
/// Keeps at most one of a family of interchangeable looks under a container. A template's name in the catalogue is its path:
/// "Foes/Skeleton_Red" is the look "Red" of the family "Skeleton" in the folder "Foes".
/// </summary>
sealed class PrefabCollectionLoader : IDisposable
{
    readonly string _folder, _prefix;
    readonly Node _container;
    readonly Catalogue<Node> _templates;

    /// <summary>Counts requests, so that a load that has been overtaken doesn't replace the newer one.</summary>
    int _request;

    /// <summary>If the container already holds looks of the family, the first one becomes `InstanceInScene`.</summary>
    public PrefabCollectionLoader(string folderPath, string prefix, Node container, Catalogue<Node> templates)
    {
        ArgumentException.ThrowIfNullOrEmpty(prefix);
        _folder = PrefabFolderData.WithSlash(folderPath);
        _prefix = prefix.EndsWith('_') ? prefix : prefix + "_";
        _container = container;
        _templates = templates;
        InstanceInScene = container.Children.FirstOrDefault(child => child.Name.Contains(prefix));
    }

    public Node? InstanceInScene { get; private set; }

    /// <summary>Replaces the current look. If there is no such look, this is logged, and the container stays without one.</summary>
    public Node? Load(string suffix)
    {
        _request++;
        if (Holds(suffix)) return InstanceInScene;

        Unload();
        var name = _prefix + suffix;
        if (!_templates.Has(_folder + name))
        {
            Log.Error("No prefab found at path " + _folder + name);
            return null;
        }

        var instance = _templates.Make(_folder + name);
        instance.Name = name;
        instance.LocalPosition = Vector3.Zero;
        instance.LocalRotation = Quaternion.Identity;
        return InstanceInScene = _container.Add(instance);
    }

    /// <summary>
    /// Builds the look in the next picture. Returns null if another one is asked for meanwhile, or the container is gone.
    /// </summary>
    public Task<Node?> LoadAsync(string suffix)
    {
        if (Holds(suffix)) return AsyncTask.FromResult(Load(suffix));

        var tree = _container.Tree ?? throw new InvalidOperationException($"'{_container.Path}' is not under a scene yet. Use Load.");
        var loaded = new TaskCompletionSource<Node?>();
        Unload();
        tree.StartRoutine(LoadLater(suffix, _request, loaded));
        return loaded.Task;
    }

    public void Unload()
    {
        _request++;
        InstanceInScene?.Destroy();
        InstanceInScene = null;
    }

    public void Dispose() => Unload();

    bool Holds(string suffix) => InstanceInScene.IsAlive() && InstanceInScene.Name == _prefix + suffix;

    IEnumerator<Wait> LoadLater(string suffix, int request, TaskCompletionSource<Node?> loaded)
    {
        yield return Wait.Frame;
        try
        {
            loaded.SetResult(request == _request && _container.IsAlive() ? Load(suffix) : null);
        }
        catch (Exception error)
        {
            loaded.SetException(error);
        }
    }
}
