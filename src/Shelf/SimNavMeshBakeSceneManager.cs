using Gorvash.Engine.World;

namespace Gorvash.Shelf;

/// Switches a scene between what a nav mesh is baked from and what a player sees, for a tool that bakes from the scenery.
sealed class SimNavMeshBakeSceneManager : Component
{
    /// There only while baking.
    public Node[] PreBakeObjects { get; init; } = [];

    /// Taken away while baking.
    public Node[] PostBakeObjects { get; init; } = [];

    /// Drawn only while baking; their nodes stay active.
    public Visual[] HiddenRenderers { get; init; } = [];

    public void OnPreBake() => Switch(isBaking: true);

    public void OnPostBake() => Switch(isBaking: false);

    void Switch(bool isBaking)
    {
        foreach (var node in PreBakeObjects) node.Active = isBaking;
        foreach (var renderer in HiddenRenderers) renderer.Enabled = isBaking;
        foreach (var node in PostBakeObjects) node.Active = !isBaking;
    }
}
