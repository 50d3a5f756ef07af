using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using System.Reflection.Metadata;

[assembly: MetadataUpdateHandler(typeof(Gorvash.Engine.World.Model))]

namespace Gorvash.Engine.World;

/// <summary>
/// A solid object, given as a recipe that builds its meshes.
/// These are built when first needed, and shared by all who show the model. So create one model for each look, and keep it.
/// </summary>
public sealed class Model
{
    /// <summary>
    /// Builds meshes in the background on a quarter of the cores. Hundreds are prepared at the start.
    /// They must delay neither the start nor a mesh that is needed at once.
    /// </summary>
    static readonly TaskFactory Unhurried = new(new ConcurrentExclusiveSchedulerPair(
        HeavyWork.Workers.Scheduler!, Math.Max(1, Environment.ProcessorCount / 4)).ConcurrentScheduler);

    /// <summary>Grows when code changes while the program runs, since a recipe may give another mesh after that.</summary>
    static volatile int _codeEdition;

    readonly Action<ModelBuilder> _recipe;
    readonly float _cell;
    readonly bool _facesUs;
    readonly Vector3? _seenFrom;
    Lazy<Mesh>[] _meshes;
    int _edition;

    /// <summary>
    /// `cell`: a large still model is cut into squares of this size, and only those in sight are drawn.
    /// `facesUs`: the recipe describes a figure as seen from the front. If you look at its face, x points to your right.
    /// `seenFrom`: the direction towards the camera, for a model that never turns. Triangles that face away from it are left out.
    /// </summary>
    public Model(Action<ModelBuilder> recipe, float cell = 0, bool facesUs = false, Vector3? seenFrom = null)
    {
        _recipe = recipe;
        _cell = cell;
        _facesUs = facesUs;
        _seenFrom = seenFrom;
        Forget();
    }

    /// <summary>
    /// Whether `Prepare` builds meshes in the background. Programs with a window set it.
    /// Others rarely show a model, so they only build a mesh when it is requested.
    /// </summary>
    public static bool BuildsAhead { get; set; }

    /// <summary>The runtime calls it when `dotnet watch` has brought in new code.</summary>
    public static void ClearCache(Type[]? changed) => _codeEdition++;

    /// <summary>Returns a mesh. If it isn't built yet, builds it now, or waits for the thread that is doing so.</summary>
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

    /// <summary>Starts building one mesh in the background, on any free core, since it is about to be shown.</summary>
    public Model Prepare(Fineness fineness) => Prepare(fineness, HeavyWork.Workers);

    Model Prepare(Fineness fineness, TaskFactory workers)
    {
        // Doesn't call `Mesh`, which would build the mesh again if the model has been shown and forgotten by then.
        var mesh = _meshes[(int)fineness];
        if (BuildsAhead && !mesh.IsValueCreated) workers.StartNew(() => mesh.Value);
        return this;
    }

    /// <summary>Drops all meshes. A mesh that is needed later is built again.</summary>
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
