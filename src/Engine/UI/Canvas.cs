namespace Gorvash.Engine.UI;

/// <summary>
/// Makes its node and everything below it UI. Canvases, nested or not, are drawn in order of `Layer`, then `Order`.
/// The parts of one canvas are drawn in hierarchy order. Disabling a canvas hides its parts, but they keep running.
/// </summary>
public sealed class Canvas(int order = 0, int layer = 0) : Component
{
    [Inject] readonly UIStage _stage = null!;

    public int Layer { get; set; } = layer;
    public int Order { get; set; } = order;

    /// <summary>Number of canvases made before. Of root canvases with equal layer and order, the newest is drawn in front.</summary>
    internal int Seniority { get; private set; }

    protected override void OnCreated() => Seniority = _stage.NextSeniority++;
}

/// <summary>Sets the opacity of everything on and below its node, and whether the player can use it.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    /// <summary>If false, controls don't react but still block the pointer. A scroll view around the group still scrolls.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>When false, the pointer goes through to what is behind.</summary>
    public bool BlocksPointer { get; set; } = true;

    public bool IgnoresParents { get; set; }

    /// <summary>Returns false if a group on or above the node keeps its controls from reacting to input.</summary>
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

/// <summary>Clips everything below its node to the node's rectangle, for drawing and for the pointer.</summary>
public sealed class Clipping : Component;

/// <summary>
/// Declares that the graphics that follow it on its node cover the whole window. What is behind it can't be touched.
/// Unless a `CanvasGroup` fades it, what is behind it isn't drawn either, neither UI nor world.
/// </summary>
public sealed class Curtain : Component, IPointerTarget;
