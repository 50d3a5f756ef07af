namespace Gorvash.Engine.UI;

/// What a hugging rectangle asks for its size. Widths are settled before any height is asked for.
interface IContentSize
{
    float Measure(Axis axis);
}
