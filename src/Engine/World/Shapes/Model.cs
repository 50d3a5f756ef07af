using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using System.Reflection.Metadata;

[assembly: MetadataUpdateHandler(typeof(Gorvash.Engine.World.Model))]

namespace Gorvash.Engine.World;

/// A recipe for something solid. Its meshes are built when first needed and shared by all who show it, so keep one model for each look.
public sealed class Model
{
    /// Hundreds are prepared at the start. They keep to a few cores, so that they hold up neither it nor what is wanted at once.
    static readonly TaskFactory Unhurried = new(
        new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount / 4)).ConcurrentScheduler);

    /// Goes up when code changes while the program runs, after which a recipe may give something else.
    static volatile int _codeEdition;

    readonly Action<ModelBuilder> _recipe;
    readonly float _cell;
    readonly bool _facesUs;
    readonly Vector3? _seenFrom;
    Lazy<Mesh>[] _meshes;
    int _edition;

    /// `cell`: a large still model is cut into squares of this size, and only those in sight are drawn.
    /// `facesUs`: the recipe is for a figure as one sees it from the front, with x to the right of whoever looks at its face.
    /// `seenFrom`: the way to the eye, for what never turns; faces that look away from it are left out.
    public Model(Action<ModelBuilder> recipe, float cell = 0, bool facesUs = false, Vector3? seenFrom = null)
    {
        _recipe = recipe;
        _cell = cell;
        _facesUs = facesUs;
        _seenFrom = seenFrom;
        Forget();
    }

    /// Switched on by a program with a window. Others mostly show a model to nobody, so they wait until somebody asks for a mesh.
    public static bool BuildsAhead { get; set; }

    /// The runtime calls it when `dotnet watch` has brought in new code.
    public static void ClearCache(Type[]? changed) => _codeEdition++;

    /// Builds it now, or waits for the thread that is doing so.
    public Mesh Mesh(Fineness fineness)
    {
        if (_edition != _codeEdition) Forget();
        return _meshes[(int)fineness].Value;
    }

    internal bool IsBuilt(Fineness fineness) => _edition == _codeEdition && _meshes[(int)fineness].IsValueCreated;

    /// Starts building the meshes for the world in the background, so that no picture has to wait for them.
    public Model Prepare()
    {
        Prepare(Fineness.Normal, Unhurried);
        return Prepare(Fineness.Coarse, Unhurried);
    }

    /// The same for one mesh that is about to be shown.
    public Model Prepare(Fineness fineness) => Prepare(fineness, Task.Factory);

    Model Prepare(Fineness fineness, TaskFactory workers)
    {
        // Not by `Mesh`, which would begin anew if the model has been shown and forgotten by then.
        var mesh = _meshes[(int)fineness];
        if (BuildsAhead && !mesh.IsValueCreated) workers.StartNew(() => mesh.Value);
        return this;
    }

    /// Lets go of its meshes. Whoever needs one later waits for it again.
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

/// How finely the shapes of a model are cut.
public enum Fineness
{
    /// For the distance of a match.
    Normal,

    /// A quarter of the triangles, for slow graphics.
    Coarse,

    /// For what is looked at from close by.
    Fine,
}
