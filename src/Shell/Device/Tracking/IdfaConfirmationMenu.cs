/*
 * Shows a text over a veil until its button is pressed, and then runs a callback. The menu
 * component sits on the outer node and only `_content` is switched on and off, so `Show` can be
 * called while nothing is visible. `IdfaSample` shows the menu alone on a backdrop, without a
 * callback.
 */
using Autofac;

namespace Gorvash.Shell;

/// <summary>Explains that the platform will ask about tracking. The menu is hidden until `Show`, and its button hides it again.</summary>
sealed class IdfaConfirmationMenu : BaseWidget
{
    const int OverTheSplash = 95;

    Node _content = null!;
    Label _text = null!;
    GorvashButton _button = null!;
    Action? _callback;

    public static Node Build()
    {
        var menu = new IdfaConfirmationMenu();
        return new Node("Tracking") { menu, new Canvas(layer: OverTheSplash) }.Holding(
            new Node("Content") { new PointerShield() }.As(out menu._content).Inactive().Holding(
                Panels.Veil(),
                Panels.Plate("Panel", Theme.Panel, Place.Centre(1100, 480)).Holding(
                    Labels.Sentence("Text", Place.TopCentre(960, 220).Inset(0, 40), style: Theme.Message).As(out menu._text),
                    Buttons.Big("Ok", "IDFA_MENU_OK", Theme.Gold, Place.BottomCentre(460, 140).Inset(0, 48)).As(out menu._button))));
    }

    public void Show(string text, Action? callback)
    {
        _text.Text = text;
        _callback = callback;
        _content.Active = true;
        Initialize();
        // Removes the handler of an earlier `Show` that wasn't followed by `Hide`. Otherwise one
        // press could run the callback twice.
        UnSubscribeToEvents();
        SubscribeToEvents();
    }

    public void Hide()
    {
        UnSubscribeToEvents();
        _content.Active = false;
    }

    protected override void SubscribeToEventsInternal() => On(_button, OnMenuOk);

    void OnMenuOk()
    {
        // Hides before the callback runs, so that a callback which calls `Show` again doesn't have
        // its new text hidden at once.
        Hide();
        _callback?.Invoke();
    }
}

sealed class IdfaSample : ISample
{
    public string Name => "ad-consent";

    public void Build(Scene scene)
    {
        var text = scene.Scope.Resolve<Texts>().In("NATIVE").Get("IDFA_MENU_TEXT");
        scene.Add(new Node("Backdrop") { new Canvas(), Backdrops.Violet() });
        scene.Add(IdfaConfirmationMenu.Build()).Require<IdfaConfirmationMenu>().Show(text, callback: null);
    }
}
