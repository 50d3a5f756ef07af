namespace Gorvash.Menus.Tests;

public sealed class WidgetLifeTests : TestMenus
{
    enum Door { OPEN, SHUT }

    [Fact]
    public void A_screen_looks_after_all_widgets_below_it_and_their_subscriptions()
    {
        var pool = new BatchedWidgetsPool<Row, string>(RowLayout);
        var view = Open(new Node("Plain") { Panels.Row("Rows", Place.Fill).With(pool) });
        pool.Show(["a", "b", "c"]);
        pool.Show(["d", "e"]);
        Assert.Equal(["a ends", "b ends", "c ends"], Heard);

        Heard.Clear();
        view.LoseFocus();
        pool.Widgets[0].Button.Invoke();
        view.GainFocus();
        view.GainFocus();
        Settle();
        Click(pool.Widgets[1].Button);
        Assert.InRange(pool.Widgets[0].TimeElapsed, 1, 1.1f);
        view.Dispose();

        Assert.Equal(["e clicked", "d ends", "e ends"], Heard);
        Assert.Equal(3, pool.Node.Children.Count);
    }

    [Fact]
    public void A_long_list_has_living_widgets_only_for_what_is_in_sight()
    {
        var kind = new CellKind(RowLayout, 100);
        var list = new WidgetList<string>(_ => kind);
        Open(list.In("List", Axis.Vertical, Place.Centre(400, 400), gap: 0));
        list.Show(Enumerable.Range(0, 1000).Select(i => $"{i}"));
        list.List.JumpTo(500);
        Settle();
        Assert.Contains("0 ends", Heard);

        Heard.Clear();
        Click(list.List.CellOf(501)!.Require<Row>());

        Assert.Equal(["501 clicked"], Heard);
        Assert.InRange(list.List.View.Content.Children.Count, 4, 7);
    }

    [Fact]
    public void A_state_is_entered_once_and_afresh_after_the_widget_was_off()
    {
        var door = new DoorWidget(Heard);
        Open(new Node("Door") { door }.Holding(
            new Node("Open") { new StateWidget<Door>(Door.OPEN) },
            new Node("Shut") { new StateWidget<Door>(Door.SHUT) }));

        foreach (var state in new[] { Door.OPEN, Door.OPEN, Door.SHUT }) door.SetData(state);
        door.Node.Active = false;
        door.Node.Active = true;
        door.SetData(Door.SHUT);

        Assert.Equal(["OPEN at first", "SHUT", "SHUT at first"], Heard);
        Assert.Equal([false, true], door.Node.Children.Select(child => child.Active));
    }

    [Fact]
    public void A_button_that_is_switched_off_under_the_finger_clicks()
    {
        var view = Open(Buttons.Clear("Button", Place.Fill).As(out GorvashButton button));
        button.onClick += () => Heard.Add("clicked");
        PointAt(view.Node);
        Tree.Input.Press(Key.MouseLeft);
        Settle();

        button.Node.Active = false;

        Assert.Equal(["clicked"], Heard);
    }

    Node RowLayout()
    {
        var row = new Row(Heard);
        return Buttons.Card("Row", Theme.Panel, Place.Item(200, 100)).As(out row.Button).With(row);
    }

    sealed class Row(List<string> heard) : PooledWidget<string>
    {
        [Assigned] public GorvashButton Button = null!;

        protected override void SubscribeToEventsInternal() => On(Button, () => heard.Add($"{Model} clicked"));

        protected override void DisposeInternal() => heard.Add($"{Model} ends");
    }

    sealed class DoorWidget(List<string> heard) : WidgetWithStates<Door>
    {
        public override void RefreshData() => SetState(Model);

        protected override void OnStateChanged() => heard.Add(IsFirstTimeStateSet ? $"{Model} at first" : $"{Model}");
    }
}
