namespace Gorvash.Menus;

sealed record MainMenuUIModel(
    UserProfileUIModel Profile, string SkinId, HeroProgressUIModel HeroProgress, MatchControlUIModel MatchControl, bool ShowsCurrencies);

sealed class MainMenuView : GorvashMenuView
{
    const float ReadyAlpha = .35f;

    [Assigned] internal UserProfileWidget Profile = null!;
    [Assigned] internal CharacterDisplayerWidget Hero = null!;
    [Assigned] internal HeroProgressWidget HeroProgress = null!;
    [Assigned] internal MatchControlWidget MatchControl = null!;
    [Assigned] internal Node Currencies = null!, Rail = null!, Vacancies = null!;

    /// <summary>The controls that are disabled while the player is ready in a party.</summary>
    [Assigned] internal CanvasGroup Controls = null!;

    readonly Dictionary<LobbyPlace, Node> _rooms = [];
    Tween? _dimming;

    public IReadOnlyList<LobbyEntry> Entries { get; } = LobbyEntry.CreateAll();

    public TEntry Entry<TEntry>() where TEntry : LobbyEntry => Entries.OfType<TEntry>().Single();

    /// <summary>Builds the node of a place, with the place's entry in it if there is one. Called by the layout.</summary>
    public Node Room(LobbyPlace place, Place where)
    {
        var room = _rooms[place] = new Node($"{place}Place", where) { new Targetable($"{place}".ToUpperInvariant()) }.Inactive();
        if (Entries.SingleOrDefault(entry => entry.Place == place) is { } taker) room.With(new Arrival(scale: .7f)).Add(taker.Build());
        return room;
    }

    /// <summary>Returns the entry's button, or null if the entry's node isn't a button.</summary>
    public GorvashButton? ButtonOf(LobbyEntry entry) => _rooms[entry.Place].Children[0].Get<GorvashButton>();

    public bool IsShown(LobbyPlace place) => _rooms[place].Active;

    public void SetData(MainMenuUIModel model)
    {
        Profile.SetData(model.Profile);
        Hero.ShowRender(model.SkinId);
        HeroProgress.SetData(model.HeroProgress);
        MatchControl.SetData(model.MatchControl);
        Currencies.Active = model.ShowsCurrencies;
        ShowReadyMode(model.MatchControl.State == eMatchControlState.CANCEL);
    }

    public void RefreshButtonsVisibility(Func<LobbyEntry, bool> isShown)
    {
        foreach (var entry in Entries) _rooms[entry.Place].Active = isShown(entry);
        Rail.Active = Rail.Children.Any(room => room.Active);
        Vacancies.Active = !IsShown(LobbyPlace.Party);
        Node.RefreshAlerts();
    }

    void ShowReadyMode(bool isReady)
    {
        if (Controls.Interactable != isReady) return;

        Controls.Interactable = !isReady;
        _dimming?.Kill();
        _dimming = Controls.TweenFade(isReady ? ReadyAlpha : 1, FadeSeconds);
    }
}
