using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>The controls over a demo of the 3D world: its name, a hint, and a row of buttons.</summary>
public sealed class DemoBar : BaseWidget
{
    readonly Dictionary<GorvashButton, Action> _actions = [];

    public static Node Build(string titleKey, string hintKey, params ReadOnlySpan<(string Key, Action Press)> buttons)
    {
        var bar = new DemoBar();
        var row = Panels.Row("Buttons", Place.BottomCentre(Place.Hug, 104).Inset(0, Theme.EndMargin));
        foreach (var (key, press) in buttons)
            bar._actions[row.Add(Buttons.Text(key, key, Theme.Violet, Place.Item(340, 104))).Require<GorvashButton>()] = press;

        return new Node("Demo") { bar, new Canvas() }.Holding(
            Panels.Plate("Heading", Theme.Panel, Place.At(Theme.SideMargin, Theme.EndMargin, 720, 152)).Holding(
                Labels.Plain(titleKey, Theme.Head, Place.At(36, 20, 648, 64), Align.Left),
                Labels.Plain(hintKey, Theme.Small, Place.At(36, 84, 648, 40), Align.Left, Theme.Secondary)),
            row);
    }

    protected override void OnFirstFrame()
    {
        Initialize();
        SubscribeToEvents();
    }

    protected override void SubscribeToEventsInternal()
    {
        foreach (var (button, press) in _actions) On(button, press);
    }
}
