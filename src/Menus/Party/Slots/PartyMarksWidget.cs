namespace Gorvash.Menus;

/// <summary>Marks on the rim of a podium: who leads, who is ready, who is still in a match, and whose connection is interrupted.</summary>
sealed class PartyMarksWidget : PooledWidget<PartySlotUIModel>
{
    /// <summary>The place of the marks on the player's own podium, within the stage.</summary>
    public static readonly Place OnOwnPodium = Place.TopCentre(Place.Hug, 48).Inset(0, 816);

    [Assigned] internal Node LeaderIndicator = null!, ReadyTab = null!, InMatchTab = null!, SilentTab = null!;

    public static Node Layout(Place place)
    {
        var marks = new PartyMarksWidget();
        var tab = Place.Item(Place.Hug, 40);
        return Panels.Row("Marks", place, gap: 8).With(marks).Holding(
            Pictures.Icon("icon_crown", 62).With(new Arrival(scale: .3f)).As(out marks.LeaderIndicator),
            Panels.Tag("UI_PARTY_READY", Theme.Gain, tab).With(new Arrival(scale: .3f)).As(out marks.ReadyTab),
            Panels.Tag("UI_PARTY_IN_MATCH", Theme.Sky, tab).With(new Arrival(scale: .3f)).As(out marks.InMatchTab),
            Panels.Tag("UI_PARTY_SILENT", Theme.Sky, tab).With(new Arrival(scale: .3f)).As(out marks.SilentTab));
    }

    public override void RefreshData()
    {
        LeaderIndicator.Active = Model.IsLeader;
        ReadyTab.Active = Model.IsReady;
        InMatchTab.Active = Model.IsInMatch;
        SilentTab.Active = Model.IsSilent;
    }
}
