namespace Gorvash.Engine.UI;

/// Everything below it is UI. Canvases, nested or not, are drawn by layer and then by order; what one holds, in hierarchy order.
/// Disabling a canvas hides what it holds and leaves it running.
public sealed class Canvas(int order = 0, int layer = 0) : Component
{
    public int Layer { get; set; } = layer;
    public int Order { get; set; } = order;

    /// Breaks ties between canvases that have no common one above them: the later made is in front.
    internal int Seniority { get; private set; }

    protected override void OnCreated() => Seniority = Tree.Service<UIStage>().NextSeniority++;
}
