using Gorvash.Engine.World;

namespace Gorvash.Shelf;

/// <summary>Switches a scene between what a nav mesh is baked from and what a player sees, for a tool that bakes the mesh.</summary>
sealed class SimNavMeshBakeSceneManager : Component
{
    /// <summary>There only while baking.</summary>
    public Node[] PreBakeObjects { get; init; } = [];

    /// <summary>Taken away while baking.</summary>
    public Node[] PostBakeObjects { get; init; } = [];

    /// <summary>Drawn only while baking; their nodes stay active.</summary>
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
