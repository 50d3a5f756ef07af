namespace Gorvash.Menus;

sealed class QuickChatBubbleWidget : BaseWidget
{
    const float ShowDuration = .25f, IdleDuration = 3, HideDuration = .2f, FadeDuration = .15f;

    [Inject] readonly Texts _texts = null!;

    [Assigned] internal Label Message = null!;
    [Assigned] internal CanvasGroup Content = null!;

    Sequence? _sequence;

    /// The unique name of whoever stands below it.
    public string? Speaker
    {
        get;
        set
        {
            if (value != field) HideInstant();
            field = value;
        }
    }

    public static Node Layout(Place place)
    {
        var bubble = new QuickChatBubbleWidget();
        var words = Labels.Blank("Words", Theme.Message, Place.Item(Place.Hug, 48), colour: Theme.Ink).As(out bubble.Message);
        return Cards.Bubble("Speech", place, Align.Bottom, words)
            .With(bubble, new CanvasGroup().As(out bubble.Content), new HorizontalLayout { Padding = new Edges(28, 0, 28, Theme.PanelLip) })
            .Inactive();
    }

    /// It cuts the last one short.
    public void ShowMessage(string phraseKey)
    {
        HideInstant();
        Message.Text = _texts.Get(phraseKey);
        Content.Alpha = 0;
        Node.LocalScale = default;
        Node.Active = true;
        _sequence = Node.Sequence()
            .Append(Node.TweenScale(1, ShowDuration).Eased(Ease.OutBack))
            .Join(Content.TweenFade(1, FadeDuration))
            .AppendInterval(IdleDuration)
            .Append(Node.TweenScale(0, HideDuration).Eased(Ease.InBack))
            .Insert(ShowDuration + IdleDuration + HideDuration - FadeDuration, Content.TweenFade(0, FadeDuration))
            .AppendCallback(() => Node.Active = false);
    }

    public void HideInstant()
    {
        _sequence?.Kill();
        Node.Active = false;
    }
}
