using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>
/// The game's button. It shrinks and darkens while it is pressed, springs back and plays a sound. A scroll view around it takes over drags.
/// </summary>
public class GorvashButton : BaseWidget, IPressHandler, IClickable
{
    const float DEFAULT_ANIM_DURATION = .2f, COLOR_FADE_DURATION = .1f, PressedDarkness = .25f, ReleaseOvershoot = 3;

    [Inject(Optional = true)] readonly IGorvashSoundService? _soundService = null;

    /// <summary>The button's background. Its node is what shrinks when the button is pressed.</summary>
    [Assigned] public Image Background = null!;

    Colour? _restColour;
    Tween? _clickSequence;

    public event Action? onClickStarted;

    /// <summary>Raised as soon as a press ends, whether it was a click or not.</summary>
    public event Action? onClickReleasedImmediately;

    public event Action? onClick;

    /// <summary>Raised when the button has finished springing back.</summary>
    public event Action? onClickReleased;

    public eUISound ClickSound { get; init; } = eUISound.NormalButtonClick;

    /// <summary>Particles that play at each click.</summary>
    public UIParticles? ClickEffect;

    /// <summary>The scale while the button is pressed. A whole card or row shrinks less than a button.</summary>
    public float PressedScale { get; set; } = .9f;

    public bool IsPressedDown { get; private set; }

    public bool IsPointerInside { get; private set; }

    public double TimeLastClick { get; private set; } = double.NegativeInfinity;

    /// <summary>The surface that the button has while it can be pressed.</summary>
    public Sprite? Face
    {
        get => field ??= Background.Sprite;
        set
        {
            field = value;
            Interactable = Interactable;
        }
    }

    /// <summary>The surface that the button has while it can't be pressed. Null keeps `Face`.</summary>
    public Sprite? DisabledFace { get; set; } = Theme.Off;

    public bool Interactable
    {
        get;
        set
        {
            field = value;
            if (Face is { } face) Background.Sprite = value ? face : DisabledFace ?? face;
            OnInteractableSet();
        }
    } = true;

    Colour RestColour => _restColour ??= Background.Colour;

    /// <summary>Acts like a click without a sound. For a key that stands in for the button.</summary>
    public void Invoke() => OnClickInvoke();

    public void SetColorBackground(Colour colour)
    {
        _restColour = colour;
        Background.TweenColour(colour, COLOR_FADE_DURATION).InRealTime();
    }

    public void OnPointerEnter(PointerEvent pointer) => IsPointerInside = true;

    public void OnPointerDown(PointerEvent pointer)
    {
        if (!Interactable || IsPressedDown) return;
        IsPressedDown = true;
        Animate(PressedScale, RestColour * (1 - PressedDarkness), Ease.OutQuad);
        onClickStarted?.Invoke();
    }

    public void OnPointerExit(PointerEvent pointer)
    {
        IsPointerInside = false;
        ShowClickReleasedAnimation();
    }

    public void OnPointerUp(PointerEvent pointer) => ShowClickReleasedAnimation();

    protected override void OnDisabled()
    {
        if (IsInitialized) ShowClickReleasedAnimation();
    }

    protected virtual void OnInteractableSet() { }

    /// <summary>Called when the pointer is released on the button.</summary>
    protected virtual void OnClickDetected()
    {
        ClickEffect?.Play();
        PlaySound();
        TimeLastClick = Clock.RealTime;
        OnClickInvoke();
    }

    protected virtual void PlaySound() => _soundService?.PlaySound(ClickSound);

    protected virtual void OnClickInvoke() => onClick?.Invoke();

    void ShowClickReleasedAnimation()
    {
        if (!IsPressedDown) return;
        IsPressedDown = false;
        Animate(1, RestColour, Ease.OutBack).OnComplete(() => onClickReleased?.Invoke());
        onClickReleasedImmediately?.Invoke();
        if (Interactable && IsPointerInside) OnClickDetected();
    }

    Tween Animate(float scale, Colour tint, Ease ease)
    {
        _clickSequence?.Kill();
        return _clickSequence = Node.Sequence()
            .Append(Background.Node.TweenScale(scale, DEFAULT_ANIM_DURATION).Eased(ease, ReleaseOvershoot))
            .Join(Background.TweenColour(tint, DEFAULT_ANIM_DURATION))
            .InRealTime();
    }
}
