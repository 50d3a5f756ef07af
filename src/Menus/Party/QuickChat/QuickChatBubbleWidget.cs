namespace Gorvash.Menus;

/// <summary>The speech bubble above a hero in the lobby. It shows only the beginning of a long text; the chat has all of it.</summary>
sealed class QuickChatBubbleWidget(int mostLines) : BaseWidget
{
    const float ShowDuration = .25f, IdleDuration = 3, SecondsPerLetter = .03f, HideDuration = .2f, FadeDuration = .15f;

    [Assigned] internal Label Message = null!;
    [Assigned] internal CanvasGroup Content = null!;

    Sequence? _sequence;

    /// <summary>The unique name of the player below the bubble, or null. Changing it hides the bubble.</summary>
    public string? Speaker
    {
        get;
        set
        {
            if (value != field) HideInstant();
            field = value;
        }
    }

    public static Node Layout(Place place, float widestLine, int mostLines)
    {
        var bubble = new QuickChatBubbleWidget(mostLines);
        var words = Labels.Sentence("Words", Place.Item(Place.Hug, 0), style: Theme.Message).As(out bubble.Message);
        bubble.Message.Colour = Theme.Ink;
        bubble.Message.MaxWidth = widestLine;
        bubble.Message.FindsDirection = true;
        return Cards.Bubble("Speech", place, Align.Bottom, words)
            .With(bubble, new CanvasGroup().As(out bubble.Content))
            .With(new HorizontalLayout { Padding = new Edges(28, 14, 28, 14 + Theme.PanelLip) })
            .Inactive();
    }

    /// <summary>Shows a text for some seconds. Replaces a text that is still visible.</summary>
    public void ShowMessage(string words)
    {
        HideInstant();
        var room = mostLines * HeightOf("", scale: 1);
        Message.Text = Cut(words, room);
        Message.Node.Rect.SizeDelta = new(0, MathF.Min(HeightOf(words, scale: 1), room));
        Content.Alpha = 0;
        Node.LocalScale = default;
        Node.Active = true;
        var idle = IdleDuration + words.Length * SecondsPerLetter;
        _sequence = Node.Sequence()
            .Append(Node.TweenScale(1, ShowDuration).Eased(Ease.OutBack))
            .Join(Content.TweenFade(1, FadeDuration))
            .AppendInterval(idle)
            .Append(Node.TweenScale(0, HideDuration).Eased(Ease.InBack))
            .Insert(ShowDuration + idle + HideDuration - FadeDuration, Content.TweenFade(0, FadeDuration))
            .AppendCallback(() => Node.Active = false);
    }

    public void HideInstant()
    {
        _sequence?.Kill();
        Node.Active = false;
    }

    /// <summary>Shortens a text that doesn't fit even in the smallest letters. It then ends after a whole word, if possible.</summary>
    string Cut(string words, float room)
    {
        var shown = words;
        for (var end = words.Length; HeightOf(shown, Message.MinScale) > room; shown = $"{words[..end].TrimEnd(',', '.')}…")
            end = words.LastIndexOf(' ', end - 1) is > 0 and var blank ? blank : end - 1;
        return shown;
    }

    float HeightOf(string words, float scale) => Label.HeightOf(words, Message.Style, Message.MaxWidth / scale) * scale;
}
