using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// How a menu comes and goes. The sequences play by themselves unless they are put into another; a new one ends the one before it.
public abstract class UIVisibilityAnimationBase : Component
{
    /// Fades beside whatever the content does.
    [Assigned(Optional = true)] public CanvasGroup? Background;

    Sequence? _sequence;

    public abstract float Duration { get; }

    public Sequence Show() => Play(ShowInternal(), GorvashUIAnimations.FadeIn);

    public Sequence Hide() => Play(HideInternal(), GorvashUIAnimations.FadeOut);

    protected abstract Sequence ShowInternal();

    protected abstract Sequence HideInternal();

    Sequence Play(Sequence motion, Func<CanvasGroup, float, Sequence> fade)
    {
        _sequence?.Kill();
        _sequence = Node.Sequence().Append(motion);
        return Background is null ? _sequence : _sequence.Join(fade(Background, Duration));
    }
}
