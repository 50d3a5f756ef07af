using Autofac;

namespace Gorvash.Menus;

/// <summary>
/// The question whether the player really wants to leave something. Its texts are already translated.
/// `Price` returns a text that says what leaving costs. It is called in every picture, because a match goes on meanwhile. It returns null
/// if there is nothing left to leave, which closes the question. `IsInMatch` is called as often, because a match can begin meanwhile.
/// </summary>
sealed record LeaveQuestion(string Title, string LeaveText, Func<string?> Price, Action Leave)
{
    /// <summary>Returns true in a match, which must stay visible behind the question.</summary>
    public required Func<bool> IsInMatch { get; init; }

    public bool QuitsGame { get; init; }
}

/// <summary>
/// The popup that asks before the player leaves something. It is no menu of the stack, because it lies above everything, in the lobby and
/// in a match. Staying is the safe answer, and so the main button.
/// </summary>
public sealed class LeavePopup : Component
{
    /// <summary>Above all errors, and the debug tools.</summary>
    const int Layer = 210;

    const float PanelWidth = 1000;

    static readonly Place Answer = Place.Item(400, 128);

    [Inject] readonly UIStage _stage = null!;

    bool _isInMatch;

    [Assigned] internal Node Content = null!, Panel = null!;
    [Assigned] internal Image Veil = null!;
    [Assigned] internal Label Title = null!, Price = null!, LeaveLabel = null!;
    [Assigned] internal GorvashButton StayButton = null!, LeaveButton = null!, Beside = null!;

    public bool IsAsking => Question is not null;

    internal LeaveQuestion? Question { get; private set; }

    internal static Node Layout()
    {
        var popup = new LeavePopup();
        return new Node("LeavePopup") {
            popup,
            new Canvas(layer: Layer),
            new Unfiltered(),
            new Node("Content") {
                new Image(Theme.Ink).As(out popup.Veil),
                new PointerShield(),
                Buttons.Clear("Beside", Place.Fill).As(out popup.Beside),
                new Node("Panel", Place.Centre(PanelWidth, Place.Hug)) {
                    new Image(Theme.Panel),
                    new PointerShield(),
                    new Arrival(scale: .7f),
                    new VerticalLayout(24) { Padding = new Edges(56, 24, 56, 48), StretchesItems = true },
                    Labels.Blank("Title", Theme.Title, Place.Item(0, 96)).As(out popup.Title),
                    Labels.Sentence("Price", Place.Item(0, Place.Hug), style: Theme.Message).As(out popup.Price),
                    Panels.Row("Answers", Place.Item(0, 136), Theme.GapBetweenGroups, Align.Bottom).Holding(
                        Buttons.Big("Stay", "UI_LEAVE_STAY", Theme.Gold, Answer, Theme.Head).As(out popup.StayButton),
                        Buttons.Plain("LeaveAnyway", Theme.Violet, Answer, Labels.Blank("Text", Theme.Head, Place.Within(new Edges(24, 0))))
                            .As(out popup.LeaveButton)
                            .As(out popup.LeaveLabel)),
                }.As(out popup.Panel),
            }.As(out popup.Content).Inactive(),
        };
    }

    internal void Ask(LeaveQuestion question)
    {
        _stage.Focus?.StopEditing();
        Question = question;
        Title.Text = question.Title;
        LeaveLabel.Text = question.LeaveText;
        Arrange(question.IsInMatch());
        Content.Active = true;
        ShowPrice();
    }

    internal void Stay()
    {
        Question = null;
        Content.Active = false;
    }

    protected override void OnCreated()
    {
        StayButton.onClick += Stay;
        Beside.onClick += Stay;
        LeaveButton.onClick += Leave;
    }

    protected override void OnUpdate()
    {
        ShowPrice();
        if (Question?.IsInMatch() is { } isInMatch && isInMatch != _isInMatch) Arrange(isInMatch);
    }

    void Arrange(bool isInMatch)
    {
        _isInMatch = isInMatch;
        Veil.Colour = Theme.Ink.WithAlpha(isInMatch ? .25f : .7f);
        Panel.Rect.MoveTo(isInMatch ? Place.TopCentre(PanelWidth, Place.Hug).Inset(0, 24) : Place.Centre(PanelWidth, Place.Hug));
    }

    void ShowPrice()
    {
        if (Question?.Price() is { } price) Price.Text = price;
        else if (Question is not null) Stay();
    }

    void Leave()
    {
        var leave = Question?.Leave;
        Stay();
        leave?.Invoke();
    }
}

sealed class LeaveMatchSample() : LeaveSample("leave-match", "UI_LEAVE_MATCH", "UI_LEAVE", isInMatch: true);

sealed class QuitSample() : LeaveSample("quit", "UI_LEAVE_GAME", "UI_LEAVE_QUIT", isInMatch: false);

abstract class LeaveSample(string name, string title, string leave, bool isInMatch) : ISample
{
    public string Name => name;

    public void Build(Scene scene)
    {
        var texts = scene.Scope.Resolve<Texts>();
        var price = isInMatch ? texts.Get("UI_LEAVE_COSTS", 8) : texts.Get("UI_LEAVE_FREE");
        scene.Add(LeavePopup.Layout()).Require<LeavePopup>()
            .Ask(new LeaveQuestion(texts.Get(title), texts.Get(leave), () => price, () => { }) { IsInMatch = () => isInMatch });
    }
}
