using Gorvash.Engine.Motion;

namespace Gorvash.Engine.UI;

public static class UITweens
{
    public static Tween TweenFade(this CanvasGroup group, float to, float seconds) =>
        group.Node.Tween(() => group.Alpha, alpha => group.Alpha = alpha, to, seconds);

    public static Tween TweenColour(this Graphic graphic, Colour to, float seconds) =>
        graphic.Node.Tween(() => graphic.Colour, colour => graphic.Colour = colour, to, seconds);
}
