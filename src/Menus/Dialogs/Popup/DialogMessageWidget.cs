using System.Numerics;
using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>One of the popup's boxes: its paper, the speaker's portrait, and the line that is typed into it.</summary>
sealed class DialogMessageWidget : Component
{
    const float Seconds = .2f, HiddenScale = .5f, Margin = 64, ArrowInset = 28;

    /// <summary>How long after its last letter a line counts as read, in a box that takes no taps.</summary>
    const float ReadingSeconds = 1.5f;

    const int LettersPerBlip = 3;
    const string StressBegins = "<color=#C2560E>", StressEnds = "</color>";

    [Inject] readonly Texts _texts = null!;
    [Inject(Optional = true)] readonly IGorvashSoundService? _sounds = null;

    [Assigned] internal CanvasGroup Group = null!, LineGroup = null!;
    [Assigned] internal Image Paper = null!;
    [Assigned] internal Label Line = null!;
    [Assigned] internal CharacterDisplayerView Portrait = null!;
    [Assigned(Optional = true)] internal DialogTitleWidget? Title;
    [Assigned(Optional = true)] internal CanvasGroup? Arrow;

    /// <summary>Indexed by `eCharacterAlignment`.</summary>
    [Assigned] internal Arrangement[] Arrangements = null!;

    Vector2? _home, _portraitHome;
    Tween? _typing, _colouring, _reading;

    /// <summary>Raised when a line counts as read. Only a box that isn't interactable raises it.</summary>
    public event Action? OnLineFinishedDisplaying;

    /// <summary>Whether the box dims the screen and waits for a tap after each line.</summary>
    public bool IsInteractable { get; init; }

    /// <summary>Factor on the typing speed. Hints are typed faster, because the game doesn't wait for them.</summary>
    public float Haste { get; init; } = 1;

    public bool OffersToContinue { get; set; }

    bool IsTyping => _typing is { IsActive: true };

    public void SetOffset(Vector2 offset) => Node.Rect.Position = (_home ??= Node.Rect.Position) + offset;

    public Sequence Show() => Node.Sequence()
        .AppendCallback(() =>
        {
            Node.Active = true;
            _sounds?.PlaySound(eUISound.PopupOpen);
        })
        .Append(Node.TweenScale(1, Seconds).Eased(Ease.OutBack))
        .Join(Group.TweenFade(1, Seconds));

    public void ShowPortrait(HeroToy toy, eCharacterAlignment alignment, bool isFlipped)
    {
        var arrangement = Arrangements[(int)alignment];
        Portrait.Node.Active = true;
        Portrait.Show(toy.HeroId);
        Portrait.Turn = alignment == eCharacterAlignment.Center ? 0 : -10;

        // Mirrors the portrait if needed, so that the hand that holds something is next to the text.
        Portrait.Node.LocalScale = new Vector3((alignment == eCharacterAlignment.Right) != isFlipped ? -1 : 1, 1, 1);
        Portrait.Node.Rect.Position = (_portraitHome ??= Portrait.Node.Rect.Position) + new Vector2(arrangement.Portrait, 0);
        Portrait.Node.Parent!.SiblingIndex = arrangement.PortraitIsBehind ? 0 : 1;
        KeepText(arrangement.TextLeft, arrangement.TextRight);
    }

    public void HidePortrait()
    {
        Portrait.Node.Active = false;
        KeepText(Margin, Margin);
    }

    public Sequence ChangeLine(DialogMessageData message, DialogTitleData? title)
    {
        _typing?.Kill();
        _reading?.Kill();
        var change = Node.Sequence();
        if (LineGroup.Alpha > 0) change.Append(LineGroup.TweenFade(0, Seconds));
        return change.AppendCallback(() => ShowLine(message, title)).Append(LineGroup.TweenFade(1, Seconds));
    }

    /// <summary>Shows the rest of the line at once. Returns false if it was already complete.</summary>
    public bool CompleteTyping()
    {
        if (!IsTyping) return false;
        _typing!.Complete();
        return true;
    }

    public Sequence Hide()
    {
        _typing?.Kill();
        _reading?.Kill();
        Title?.Hide();
        if (Node.ActiveInTree) _sounds?.PlaySound(eUISound.PopupClose);

        return Node.Sequence()
            .Append(Node.TweenScale(HiddenScale, Seconds).Eased(Ease.OutBack))
            .Join(Group.TweenFade(0, Seconds))
            .AppendCallback(() =>
            {
                HideInstantly();
                SetOffset(Vector2.Zero);
            });
    }

    public void HideInstantly()
    {
        Node.Active = false;
        Node.LocalScale = new Vector3(HiddenScale);
        Group.Alpha = 0;
        LineGroup.Alpha = 0;
        Line.Text = "";
        HidePortrait();
    }

    protected override void OnUpdate()
    {
        var isDue = OffersToContinue && !IsTyping && LineGroup.Alpha >= 1;
        Arrow?.Alpha = isDue ? MathF.Min(1, Arrow.Alpha + Clock.RealDelta / Seconds) : 0;
    }

    void ShowLine(DialogMessageData message, DialogTitleData? title)
    {
        if (title is null) Title?.Hide();
        else Title?.Show(title);

        // Text that is bold in the script gets another colour instead.
        var text = message.MessageIn(_texts);
        Line.Text = text.Replace("<b>", StressBegins).Replace("</b>", StressEnds);
        Line.ShownLetters = 0;
        _typing = Node.Tween(text.Length / message.LettersPerSecond / Haste, Type).Eased(Ease.Linear).OnComplete(() =>
        {
            if (!IsInteractable) _reading = Node.After(ReadingSeconds, () => OnLineFinishedDisplaying?.Invoke());
        });

        _colouring?.Kill();
        _colouring = Node.Sequence()
            .Append(Paper.TweenColour(DialogColours.Background(message.ColorCode), Seconds))
            .Join(Line.TweenColour(DialogColours.Message(message.ColorCode), Seconds));
    }

    void Type(float share)
    {
        var letters = (int)(Line.LetterCount * share);
        var perBlip = (int)(LettersPerBlip * Haste);
        if (letters / perBlip > Line.ShownLetters / perBlip) _sounds?.PlaySound(eUISound.DialogTyping);
        Line.ShownLetters = letters;
    }

    void KeepText(float left, float right)
    {
        var rect = Line.Node.Rect;
        rect.SizeDelta = rect.SizeDelta with { X = -left - right };
        rect.Position = rect.Position with { X = (left - right) / 2 };
        Title?.Node.Rect.Position = Title.Node.Rect.Position with { X = left - 4 };
        Arrow?.Node.Rect.Position = Arrow.Node.Rect.Position with { X = -MathF.Max(ArrowInset, right - Margin) };
    }

    /// <summary>`Portrait` is the distance from the box's left edge to the portrait's centre. The others are the text's margins.</summary>
    internal sealed record Arrangement(float Portrait, float TextLeft, float TextRight, bool PortraitIsBehind = false);
}
