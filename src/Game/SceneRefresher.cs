using System.Reflection.Metadata;
using Gorvash.Engine;

[assembly: MetadataUpdateHandler(typeof(Gorvash.Game.SceneRefresher))]

namespace Gorvash.Game;

/// Builds the sample anew when `dotnet watch` has changed the code under it.
sealed class SceneRefresher(ISample sample) : Component
{
    static volatile bool _isStale;

    /// The runtime calls it on a thread of its own, once the changes are in.
    public static void UpdateApplication(Type[]? changed) => _isStale = true;

    protected override void OnUpdate()
    {
        if (!_isStale) return;

        _isStale = false;
        Tree.LoadScene(sample.Name, SceneMode.Single, sample.Install, sample.Build);
    }
}
