/*
 * Shows a codex entry as a card whose look follows the model's state: locked, new or available.
 * The base class builds the common card in Around and sets all of it in RefreshData, leaving only
 * the picture to ShowPicture. The two subclasses differ in the kind of picture: an icon for
 * relics, a portrait for foes. Their Layout methods create the widget first, then the picture, and
 * let Around put both into one node. A press is passed on with the card itself, so the receiver
 * can read its model.
 */
namespace Gorvash.Menus;

/// <summary>The card of a relic or a foe. Until the player has discovered it, the card shows a silhouette and can't be pressed.</summary>
abstract class CodexEntryWidget(Action<CodexEntryWidget> pressed) : PooledWidget<CodexEnemyUIModel>
{
    public const float Width = 208, Height = 236;

    [Inject] readonly Texts _texts = null!;

    [Assigned] internal GorvashButton Button = null!;
    [Assigned] internal Image Tone = null!;
    [Assigned] internal Graphic Picture = null!;
    [Assigned] internal Label Name = null!;
    [Assigned] internal ResourcesPool Reward = null!;
    [Assigned] internal Node Glow = null!, NewBadge = null!, SkillMark = null!;

    public override void RefreshData()
    {
        // Each part is set for every state, not only switched on, because a widget that gets
        // another model would otherwise keep the look of the former one.
        var state = Model.State;
        var isLocked = state == eCodexEnemyWidgetStates.LOCKED;
        Button.Node.Name = Model.Id;
        Button.Interactable = !isLocked;
        Button.Face = isLocked ? Theme.Deep : state == eCodexEnemyWidgetStates.NEW ? Theme.Chosen : Theme.Panel;
        Glow.Active = NewBadge.Active = state == eCodexEnemyWidgetStates.NEW;
        // A new entry hides its skill mark until it has become available.
        SkillMark.Active = Model.HasSkill && state == eCodexEnemyWidgetStates.AVAILABLE;
        Reward.Node.Active = state == eCodexEnemyWidgetStates.NEW;
        // An empty list clears the amounts left from a former model.
        Reward.Show(Reward.Node.Active ? Model.Reward : []);

        ShowPicture();
        // The dark tint turns the picture into a silhouette; white leaves its own colours.
        Picture.Colour = isLocked ? Colour.Rgb(0, .55f) : Colour.White;
        Tone.Colour = isLocked ? Colour.Rgb(0x4E3F8E) : Model.Tone;
        Name.Text = isLocked ? _texts.Get("UI_CODEX_UNKNOWN") : Model.Name;
        Name.Colour = isLocked ? Theme.Secondary : Theme.Cream;
    }

    /// <summary>
    /// Loads the picture of the current model. RefreshData calls it for locked entries too, as the
    /// silhouette needs the real picture.
    /// </summary>
    protected abstract void ShowPicture();

    protected override void SubscribeToEventsInternal() => On(Button, () => pressed(this));

    /// <summary>
    /// Must run once per widget, as it adds the widget to the new node and assigns the base's
    /// fields. The tone plate ends 52 above the card's bottom, which leaves room for the name: 40
    /// high, 8 from the edge.
    /// </summary>
    protected Node Around(Node picture) => new("Entry") {
        this,
        Cards.Glow(Theme.Coins).As(out Glow),
        Buttons.Card("Card", Theme.Panel, Place.Fill,
            Panels.Plate("Tone", Theme.PortraitTone, Place.Within(new Edges(14, 14, 14, 52))).As(out Tone).Holding(
                picture.As(out Picture),
                Panels.Plate("Frame", Theme.PortraitFrame, Place.Within(2)),
                Pictures.Named("icon_bolt", Place.BottomRight(40, 40).Inset(8, 8)).As(out SkillMark),
                Panels.Plate("Reward", Theme.Disc(22), Place.BottomCentre(Place.Hug, 44).Inset(0, -2), Theme.Night)
                    .With(new HorizontalLayout(12) { Padding = new Edges(14, 0) })
                    .With(Reward = new(() => Prices.Amount(Theme.Label)))),
            Labels.Blank("Name", Theme.Small, Place.BottomCentre(Width - 20, 40).Inset(0, 8)).As(out Name)).As(out Button),
        Badges.Word("UI_NEW", Theme.Gain).As(out NewBadge),
    };
}

sealed class CodexRelicWidget(Action<CodexEntryWidget> pressed) : CodexEntryWidget(pressed)
{
    /// <summary>
    /// The same node's picture that the base tints as Picture, kept here under the type that can
    /// load an icon.
    /// </summary>
    [Assigned] internal IconWidget Icon = null!;

    public static Node Layout(Action<CodexEntryWidget> pressed)
    {
        var card = new CodexRelicWidget(pressed);
        return card.Around(Pictures.Named(null, Place.Centre(144, 144)).As(out card.Icon));
    }

    protected override void ShowPicture() => Icon.Load(Model.Icon);
}

sealed class CodexEnemyWidget(Action<CodexEntryWidget> pressed) : CodexEntryWidget(pressed)
{
    /// <summary>
    /// Like the relic's Icon: the base tints it as Picture, while this type can show a foe.
    /// </summary>
    [Assigned] internal FoePortrait Portrait = null!;

    public static Node Layout(Action<CodexEntryWidget> pressed)
    {
        var card = new CodexEnemyWidget(pressed);
        return card.Around(FoePortrait.Create(Place.Centre(160, 160), isAlive: false).As(out card.Portrait));
    }

    protected override void ShowPicture() => Portrait.Show(Model.Icon);
}
