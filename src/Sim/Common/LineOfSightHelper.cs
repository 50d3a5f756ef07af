/*
 * Casts a line between two points against the static wall layer; no hit means a clear view.
 */
namespace Gorvash.Sim;

public static class LineOfSightHelper
{
    /// Only walls block the view.
    public static bool HasLineOfSight(Frame frame, FPVector2 source, FPVector2 target) =>
        frame.Physics.Linecast(source, target, frame.Physics.Layers.MaskOf(LayerConstants.STATICS), QueryOptions.Statics).IsEmpty;
}
