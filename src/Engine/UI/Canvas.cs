namespace Gorvash.Engine.UI;

/// <summary>
/// Everything below it is UI. Canvases, nested or not, are drawn by layer and then by order; what one holds, in hierarchy order.
/// Disabling a canvas hides what it holds and leaves it running.
/// </summary>
public sealed class Canvas(int order = 0, int layer = 0) : Component
{
    [Inject] readonly UIStage _stage = null!;

    public int Layer { get; set; } = layer;
    public int Order { get; set; } = order;

    /// <summary>Breaks ties between canvases that have no common one above them: the later made is in front.</summary>
    internal int Seniority { get; private set; }

    protected override void OnCreated() => Seniority = _stage.NextSeniority++;
}

/// <summary>Fades, or takes out of reach, everything on and below its node.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    /// <summary>When false, controls still stop the pointer but do not answer it. A scroll view around the group goes on scrolling.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>When false, the pointer goes through to what is behind.</summary>
    public bool BlocksPointer { get; set; } = true;

    public bool IgnoresParents { get; set; }

    /// <summary>Whether no group keeps the node's controls from answering.</summary>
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

/// <summary>What lies below this node is neither seen nor touched outside its rectangle.</summary>
public sealed class Clipping : Component;

/// <summary>
/// Declares that the graphics after it on its node cover the whole window. Nothing behind it can be touched,
/// and while no group fades it, nothing behind it is drawn: neither UI nor world.
/// </summary>
public sealed class Curtain : Component, IPointerTarget;
