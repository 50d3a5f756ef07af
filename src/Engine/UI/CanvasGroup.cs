namespace Gorvash.Engine.UI;

/// Fades, or takes out of reach, everything on and below its node.
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    /// When false, controls still stop the pointer but do not answer it. A scroll view around the group goes on scrolling.
    public bool Interactable { get; set; } = true;

    /// When false, the pointer goes through to what is behind.
    public bool BlocksPointer { get; set; } = true;

    public bool IgnoresParents { get; set; }

    /// Whether no group keeps the node's controls from answering.
    internal static bool LetsAnswer(Node? node)
    {
        for (; node is not null; node = node.Parent)
        {
            if (node.Get<CanvasGroup>() is not { Enabled: true } group) continue;
            if (!group.Interactable || group.IgnoresParents) return group.Interactable;
        }

        return true;
    }
}
