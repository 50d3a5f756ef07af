namespace Gorvash.Workshop;

/// Says which state each machine is in, and what the buttons do there.
sealed class FsmLegend(Fsm root, Fsm child) : Component
{
    Gui _gui = null!;

    protected override void OnCreated() => _gui = new Gui(Node, new GuiStyle(fontSize: 32, toggleSize: 0));

    protected override void OnLateUpdate() => _gui.Draw(gui =>
    {
        Describe(gui, root, Place.Left(480, Place.Hug), !child.IsEnabled, "spin, or stop", "hand over to Child");
        Describe(gui, child, Place.Right(480, Place.Hug), child.IsEnabled, "a new colour", "return to Main");
    });

    static void Describe(Gui gui, Fsm machine, Place place, bool hasTheTurn, string left, string right)
    {
        using var panel = gui.Inside(machine.Name, () => Panels.Plate("Panel", Theme.Panel, place.Inset(Theme.SideMargin, 0))
            .With(new VerticalLayout(8) { Padding = 28 }));

        var colour = hasTheTurn ? Theme.Cream : Theme.Secondary.WithAlpha(.5f);
        gui.Heading(machine.Name);
        gui.Label($"State: {(machine.IsEnabled ? machine.ActiveStateName : "off")}", hasTheTurn ? Theme.Gain : colour);
        gui.Label($"Left click: {left}", colour);
        gui.Label("Middle click: set it upright", colour);
        gui.Label($"Right click: {right}", colour);
    }
}
