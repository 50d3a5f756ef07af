namespace Gorvash.Menus;

/// <summary>
/// A friend's hero and name. The hero cheers if the friend is ready, and is unlit if they are in a match or disconnected.
/// </summary>
sealed class PartySlotOccupiedFriendState() : StateWidget<PartySlotUIModel>(ePartySlotState.OCCUPIED_FRIEND)
{
    [Assigned] internal CharacterDisplayerWidget Hero = null!;
    [Assigned] internal TextConditionalGradient Name = null!;
    [Assigned] internal HeroProgressWidget Progress = null!;
    [Assigned] internal PartyMarksWidget Marks = null!;

    public static Node Layout(float nameAside)
    {
        var friend = new PartySlotOccupiedFriendState();
        var overHead = Place.BottomCentre(256, 84).Moved(nameAside, 408);
        return new Node(friend.StateID) {
            friend,
            Displayers.OnPodium(Place.Fill, LobbyScenery.FriendSize, clickable: true).As(out friend.Hero),
            Panels.Plate("NamePlate", Theme.Glass, overHead).With(new Arrival(up: -40, scale: .7f)).Holding(
                Labels.PlayerName(Theme.Label, Place.TopCentre(232, 40).Inset(0, 4)).As(out friend.Name),
                Standing(Place.Bottom(32).Inset(0, 8)).As(out friend.Progress)),
            PartyMarksWidget.Layout(Place.BottomCentre(Place.Hug, 48)).As(out friend.Marks),
        };
    }

    public override void OnStateEnter() => Hero.Toy.Node.Punch(.2f, .4f);

    public override void Refresh()
    {
        // The hero comes from the member's own client, a moment after the member. Its skin's id may be unknown.
        if (HeroToy.Of(Model.SkinId) == HeroToy.Placeholder) Hero.ReleaseRender();
        else Hero.ShowRender(Model.SkinId, MoodOf(Model));

        Name.SetGradient(Model.Name, Model.HasSeasonPass);
        Progress.Node.Active = Model.ProgressModel is not null;
        if (Model.ProgressModel is { } progress) Progress.SetData(progress);
        Marks.SetData(Model);
    }

    public override void OnStateExit() => Hero.ReleaseRender();

    static ToyMood MoodOf(PartySlotUIModel friend) => friend switch
    {
        { IsInMatch: true } or { IsSilent: true } => ToyMood.Unlit,
        { IsReady: true } => ToyMood.Cheering,
        _ => ToyMood.Idle,
    };

    static Node Standing(Place place)
    {
        var progress = new HeroProgressWidget { UsesShortName = true };
        var word = Place.Item(Place.Hug, 32);
        return Panels.Row("Standing", place, gap: 4).With(progress).Holding(
            Pictures.Icon(null, 28).As(out progress.RankIcon),
            Labels.Blank("League", Theme.Tiny, word).As(out progress.RankName),
            Pictures.Icon("currency_trophy", 20),
            Labels.Blank("Trophies", Theme.Tiny, word).As(out progress.Trophies));
    }
}
