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

    /// <summary>What a player who is ready in a party can't use.</summary>
    [Assigned] internal CanvasGroup Controls = null!;

    readonly Dictionary<LobbyPlace, Node> _rooms = [];
    Tween? _dimming;

    public IReadOnlyList<LobbyEntry> Entries { get; } = LobbyEntry.CreateAll();

    public TEntry Entry<TEntry>() where TEntry : LobbyEntry => Entries.OfType<TEntry>().Single();

    /// <summary>For the layout: the node of a place, with its entry in it if it has one.</summary>
    public Node Room(LobbyPlace place, Place where)
    {
        var room = _rooms[place] = new Node($"{place}Place", where) { new Targetable($"{place}".ToUpperInvariant()) }.Inactive();
        if (Entries.SingleOrDefault(entry => entry.Place == place) is { } taker) room.With(new Arrival(scale: .7f)).Add(taker.Build());
        return room;
    }

    /// <summary>None if the entry's node is no button.</summary>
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
