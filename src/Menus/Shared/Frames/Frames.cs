using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>
/// Builds the frames of screens and popups, with which each layout begins. The content is placed in the window, which is 1920 x 1080
/// or larger along one axis. Content that is composed as one picture belongs on a `Panels.Stage`, which always has that size.
/// </summary>
public static class Frames
{
    /// <summary>Where the content of a screen begins, below its back button and title.</summary>
    public const float HeadHeight = 176;

    const float ButtonSize = 96, TitleLeft = 180, PopupHead = 136;

    static readonly Place BackPlace = Place.At(Theme.SideMargin, Theme.EndMargin, ButtonSize, ButtonSize);
    static readonly Place PopupTitle = Place.Top(PopupHead) with { SizeDelta = new(-2 * PopupHead, PopupHead) };

    /// <summary>
    /// Returns a place over a screen's title, beside the back button. It is for things that are shown for a moment,
    /// and must not cover anything that the player wants to read or press.
    /// </summary>
    public static Place OverTitle(float height) =>
        Place.At(TitleLeft, Theme.EndMargin + (ButtonSize - height) / 2, Place.Hug, height);

    /// <summary>All of a screen below its head, within the margins.</summary>
    public static Place Body => Place.Within(new Edges(Theme.SideMargin, HeadHeight, Theme.SideMargin, Theme.EndMargin));

    /// <summary>A whole screen on the violet backdrop, with a back button and a title.</summary>
    public static Node Screen(GorvashMenuView view, string titleKey, params ReadOnlySpan<Node> content) =>
        Bare(view, Backdrops.Violet()).Holding(content).Holding(BackButton(view), Title(titleKey));

    /// <summary>
    /// Builds a panel over the dimmed screen, with a title and a close button. A tap outside the panel closes it too.
    /// If `titleKey` is null, the view has to write the title, which is its first label.
    /// </summary>
    public static Node Popup(GorvashMenuView view, string? titleKey, Place place, params ReadOnlySpan<Node> content) =>
        Modal(view, Panels.Plate("Panel", Theme.Panel, place).Holding(
            titleKey is null ? Labels.Blank("Title", Theme.Big, PopupTitle) : Labels.Plain(titleKey, Theme.Big, PopupTitle),
            new Node("Body", Place.Within(new Edges(40, PopupHead, 40, 40))).Holding(content),
            Buttons.Icon(UISystem.BackButtonName, "icon_close", Theme.Violet, Place.TopRight(ButtonSize, ButtonSize).Inset(24, 24))
                .As(out view.CloseButton)));

    /// <summary>Builds a menu whose content bounces in over the dimmed screen. A tap outside does the same as the back key.</summary>
    public static Node Modal(GorvashMenuView view, Node content)
    {
        var showUp = new ShowUpUIAnimation();
        view.UIAnimationBase = showUp;
        view.OpenSound ??= eUISound.PopupOpen;
        view.CloseSound ??= eUISound.PopupClose;
        return Bare(view,
            Panels.Veil().With(new CanvasGroup().As(out showUp.Background)),
            Buttons.Clear("Beside", Place.Fill).As(out view.CloseButtonAlt),
            content.With(new PointerShield(), new CanvasGroup().As(out showUp.Content))).With(showUp);
    }

    /// <summary>Builds only what every menu needs. The node is named after its view, and nothing behind it can be pressed.</summary>
    public static Node Bare(Menu view, params ReadOnlySpan<Node> content) =>
        new Node(view.GetType().Name.Replace("View", "")) { view, new Canvas(), new CanvasGroup(), new PointerShield() }.Holding(content);

    public static Node BackButton(Menu view)
    {
        var back = view.CloseButton = new GorvashButton { ClickSound = eUISound.BackButtonClick };
        return Buttons.Of(back, UISystem.BackButtonName, Theme.Violet, BackPlace, Pictures.Icon("icon_back", 52)).With(new Targetable());
    }

    /// <summary>Builds a title. If `key` is null, the view has to write it. Nodes added to the title are placed beside the text.</summary>
    public static Node Title(string? key)
    {
        var place = Place.Item(Place.Hug, ButtonSize);
        return Panels.Row("Heading", Place.At(TitleLeft, Theme.EndMargin - 4, Place.Hug, ButtonSize), gap: 32, Align.Left)
            .Holding(key is null ? Labels.Blank("Title", Theme.Title, place) : Labels.Plain(key, Theme.Title, place));
    }
}
