namespace Gorvash.Engine.UI;

/// Fades, or takes out of reach, everything on and below its node.
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    /// When false, controls still stop the pointer but do not answer it.
    public bool Interactable { get; set; } = true;

    /// When false, the pointer goes through to what is behind.
    public bool BlocksPointer { get; set; } = true;

    public bool IgnoresParents { get; set; }
}
