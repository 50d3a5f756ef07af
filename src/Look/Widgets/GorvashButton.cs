using Gorvash.Client.Services;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// The game's button: it sinks and darkens under the finger, springs back and sounds. A scroll view around it takes drags away from it.
public class GorvashButton : BaseWidget, IPressHandler
{
    const float AnimDuration = .2f, PressedScale = .9f, PressedDarkness = .25f, ReleaseOvershoot = 3;

    [Inject(Optional = true)] readonly IGorvashSoundService? _soundService = null;

    /// Its node is what shrinks.
    [Assigned] internal Image Background = null!;

    Sprite? _enabledSprite;
    Sequence? _clickSequence;

    public event Action? onClick;

    public eUISound ClickSound { get; init; } = eUISound.NormalButtonClick;
    public bool IsPressedDown { get; private set; }
    public bool IsPointerInside { get; private set; }

    public bool Interactable
    {
        get;
        set
        {
            _enabledSprite ??= Background.Sprite;
            (field, Background.Sprite) = (value, value ? _enabledSprite : Theme.Off);
        }
    } = true;

    public void OnPointerEnter(PointerEvent pointer) => IsPointerInside = true;

    public void OnPointerDown(PointerEvent pointer)
    {
        if (!Interactable || IsPressedDown) return;
        IsPressedDown = true;
        Animate(PressedScale, Colour.White * (1 - PressedDarkness), Ease.OutQuad);
    }

    public void OnPointerExit(PointerEvent pointer)
    {
        IsPointerInside = false;
        Release();
    }

    public void OnPointerUp(PointerEvent pointer) => Release();

    void Release()
    {
        if (!IsPressedDown) return;
        IsPressedDown = false;
        Animate(1, Colour.White, Ease.OutBack);
        if (!Interactable || !IsPointerInside) return;

        _soundService?.PlaySound(ClickSound);
        onClick?.Invoke();
    }

    void Animate(float scale, Colour tint, Ease ease)
    {
        _clickSequence?.Kill();
        _clickSequence = Node.Sequence()
            .Append(Background.Node.TweenScale(scale, AnimDuration).Eased(ease, ReleaseOvershoot))
            .Join(Background.TweenColour(tint, AnimDuration))
            .InRealTime();
    }
}
