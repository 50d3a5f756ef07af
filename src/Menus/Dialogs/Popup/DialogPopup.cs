using System.Numerics;

namespace Gorvash.Menus;

/// <summary>The popup of all dialogs: a veil that takes the taps, and several boxes, of which one is shown.</summary>
sealed class DialogPopup : Component
{
    /// <summary>The name of the button behind the box. A tap on it dismisses the line, so the input filter lets it through.</summary>
    public const string BackgroundName = "NextLine";

    const float FadeSeconds = .15f;

    [Inject] readonly UIStage _stage = null!;

    [Assigned] internal CanvasGroup Group = null!;
    [Assigned] internal Node Background = null!;
    [Assigned] internal GorvashButton BackgroundButton = null!;
    [Assigned] internal DialogPopupExtraImageContent ExtraImage = null!;

    /// <summary>Indexed by box type, as in the script command `{BOX 1}`.</summary>
    [Assigned] internal DialogMessageWidget[] Boxes = null!;

    int _chosenType, _shownType;
    bool _isHiding;
    Sequence? _sequence;

    public event Action? OnLineDismissed, OnClose;

    public bool IsVisible { get; private set; }

    /// <summary>Whether the popup is appearing, disappearing or changing its line. Taps are ignored meanwhile.</summary>
    public bool IsChangingVisibility { get; private set; }

    public DialogMessageWidget Box => Boxes[IsVisible || IsChangingVisibility ? _shownType : _chosenType];

    /// <summary>Selects the box for the next time that the popup appears. A box that is already visible stays.</summary>
    public void SetDialogBoxData(int type) => _chosenType = Math.Clamp(type, 0, Boxes.Length - 1);

    public void SetBoxOffset(Vector2 offset) => Box.SetOffset(offset);

    public void ShowPopup(Action? onComplete = null)
    {
        FinishSequence();
        if (IsVisible && !_isHiding)
        {
            onComplete?.Invoke();
            return;
        }

        _shownType = _chosenType;
        IsChangingVisibility = true;
        Node.Active = true;
        Background.Active = Box.IsInteractable;
        Group.Alpha = 0;
        foreach (var box in Boxes) box.HideInstantly();

        Play(Node.Sequence().Append(Group.TweenFade(1, FadeSeconds)).Append(Box.Show()), () =>
        {
            IsVisible = true;
            onComplete?.Invoke();
        });
    }

    public void ShowCharacter(DialogCharacterData character)
    {
        if (character.Toy is { } toy)
        {
            Box.ShowPortrait(toy, character.Alignment, character.Flipped);
            return;
        }

        Log.Error("#GORVASH DIALOG POPUP CHARACTERS CONTENT# "
            + $"Couldn't find associated sprite for character with if \"{character.CharacterId}\"");
    }

    public void HideCharacter() => Box.HidePortrait();

    public void ShowMessage(DialogMessageData message, DialogTitleData? title)
    {
        FinishSequence();
        var box = Box;
        IsChangingVisibility = true;
        Play(box.ChangeLine(message, title), then: null);
    }

    public void HidePopup(Action? onFinished = null)
    {
        FinishSequence();
        var box = Box;
        _shownType = Array.IndexOf(Boxes, box);
        _isHiding = true;
        IsChangingVisibility = true;

        Play(Node.Sequence().Append(box.Hide()).Join(Group.TweenFade(0, FadeSeconds)), () =>
        {
            _isHiding = false;
            IsVisible = false;
            Node.Active = false;
            OnClose?.Invoke();
            onFinished?.Invoke();
        });
    }

    protected override void OnCreated()
    {
        BackgroundButton.onClick += OnContinueButtonClicked;
        foreach (var box in Boxes) box.OnLineFinishedDisplaying += () => OnLineDismissed?.Invoke();
    }

    /// <summary>Hides the box's arrow while the script waits for something other than a tap on the line.</summary>
    protected override void OnLateUpdate() => Box.OffersToContinue = _stage.Filter.Lets(BackgroundButton.Node);

    void OnContinueButtonClicked()
    {
        if (!IsChangingVisibility && !Box.CompleteTyping()) OnLineDismissed?.Invoke();
    }

    void Play(Sequence motion, Action? then) => _sequence = motion.OnComplete(() =>
    {
        _sequence = null;
        IsChangingVisibility = false;
        then?.Invoke();
    });

    /// <summary>Completes the running animation. Its callbacks may start another, which is then completed too.</summary>
    void FinishSequence()
    {
        while (_sequence is { IsActive: true } running) running.Complete();
    }
}
