/*
 * Fades the speaker's name plate in or out when `DialogMessageWidget` changes its line or hides,
 * with `_fading` holding the latest animation for both directions.
 */
namespace Gorvash.Menus;

/// <summary>The plate with the speaker's name.</summary>
sealed class DialogTitleWidget : Component
{
    const float ShowSeconds = .25f, Seconds = .2f;

    [Inject] readonly Texts _texts = null!;

    [Assigned] internal CanvasGroup Group = null!;
    [Assigned] internal Label Label = null!;

    Tween? _fading;

    public void Show(DialogTitleData title)
    {
        Label.Text = _texts.In(title.TitleSheet).Get(title.TitleKey);
        // Stops a `Hide` that is still running, which would otherwise pull the alpha towards 0
        // during this fade.
        _fading?.Kill();
        _fading = Node.Sequence()
            .Append(Group.TweenFade(1, ShowSeconds))
            .Join(Node.Require<Image>().TweenColour(DialogColours.Border(title.ColorCode), Seconds))
            .Join(Label.TweenColour(DialogColours.Title(title.ColorCode), Seconds));
    }

    public void Hide()
    {
        _fading?.Kill();
        _fading = Group.TweenFade(0, Seconds);
    }
}
