using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using System.Reflection.Metadata;

[assembly: MetadataUpdateHandler(typeof(Gorvash.Engine.World.Model))]

namespace Gorvash.Engine.World;

/// <summary>A recipe for something solid. Its meshes are built when first needed and shared by all who show it, so keep one model for each look.</summary>
public sealed class Model
{
    /// <summary>Hundreds are prepared at the start. They keep to a few cores, so that they hold up neither it nor what is wanted at once.</summary>
    static readonly TaskFactory Unhurried = new(
        new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount / 4)).ConcurrentScheduler);

    /// <summary>Goes up when code changes while the program runs, after which a recipe may give something else.</summary>
    static volatile int _codeEdition;

    readonly Action<ModelBuilder> _recipe;
    readonly float _cell;
    readonly bool _facesUs;
    readonly Vector3? _seenFrom;
    Lazy<Mesh>[] _meshes;
    int _edition;

    /// <summary>
    /// `cell`: a large still model is cut into squares of this size, and only those in sight are drawn.
    /// `facesUs`: the recipe is for a figure as one sees it from the front, with x to the right of whoever looks at its face.
    /// `seenFrom`: the way to the eye, for what never turns; faces that look away from it are left out.
    /// </summary>
    public Model(Action<ModelBuilder> recipe, float cell = 0, bool facesUs = false, Vector3? seenFrom = null)
    {
        _recipe = recipe;
        _cell = cell;
        _facesUs = facesUs;
        _seenFrom = seenFrom;
        Forget();
    }

    /// <summary>Switched on by a program with a window. Others mostly show a model to nobody, so they wait until somebody asks for a mesh.</summary>
    public static bool BuildsAhead { get; set; }

    /// <summary>The runtime calls it when `dotnet watch` has brought in new code.</summary>
    public static void ClearCache(Type[]? changed) => _codeEdition++;

    /// <summary>Builds it now, or waits for the thread that is doing so.</summary>
    public Mesh Mesh(Fineness fineness)
    {
        if (_edition != _codeEdition) Forget();
        return _meshes[(int)fineness].Value;
    }

    internal bool IsBuilt(Fineness fineness) => _edition == _codeEdition && _meshes[(int)fineness].IsValueCreated;

    /// <summary>Starts building the meshes for the world in the background, so that no picture has to wait for them.</summary>
    public Model Prepare()
    {
        Prepare(Fineness.Normal, Unhurried);
        return Prepare(Fineness.Coarse, Unhurried);
    }

    /// <summary>The same for one mesh that is about to be shown.</summary>
    public Model Prepare(Fineness fineness) => Prepare(fineness, Task.Factory);

    Model Prepare(Fineness fineness, TaskFactory workers)
    {
        // Not by `Mesh`, which would begin anew if the model has been shown and forgotten by then.
        var mesh = _meshes[(int)fineness];
        if (BuildsAhead && !mesh.IsValueCreated) workers.StartNew(() => mesh.Value);
        return this;
    }

    /// <summary>Lets go of its meshes. Whoever needs one later waits for it again.</summary>
    [MemberNotNull(nameof(_meshes))]
    internal void Forget()
    {
        _edition = _codeEdition;
        _meshes = [.. Enum.GetValues<Fineness>().Select(fineness => new Lazy<Mesh>(() => Build(fineness)))];
    }

    Mesh Build(Fineness fineness)
    {
        var before = Make.Fineness;
        Make.Fineness = fineness;
        try
        {
            var builder = new ModelBuilder(fineness, _seenFrom);
            _recipe(builder);
            return builder.Finish(_cell, _facesUs);
        }
        finally
        {
            Make.Fineness = before;
        }
    }
}

/// <summary>How finely the shapes of a model are cut.</summary>
public enum Fineness
{
    /// <summary>For the distance of a match.</summary>
    Normal,

    /// <summary>A quarter of the triangles, for slow graphics.</summary>
    Coarse,

    /// <summary>For what is looked at from close by.</summary>
    Fine,
}
