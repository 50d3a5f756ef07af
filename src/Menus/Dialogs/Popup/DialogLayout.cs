/*
 * Builds the popup's node tree and sets its drawing order and colours. `DialogService` calls
 * `Build` on first use, and `DialogPopup` then shows one of the four boxes at a time. The helpers
 * fill a widget's fields through `As(out ...)` while they compose the nodes, so a node and the
 * `Assigned` field that refers to it must change together.
 */
namespace Gorvash.Menus;

/// <summary>The layers of a dialog, from back to front. All are above the menus and the match, and below error messages.</summary>
enum DialogDepth { Veil, Ring, Target, Box, Hand }

static class DialogDepths
{
    public const int Layer = 50;

    /// <summary>
    /// The cast turns the order of the enum's members into numbers, from 0 for `Veil` to 4 for
    /// `Hand`, so moving a member changes what covers what.
    /// </summary>
    public static Canvas ToCanvas(this DialogDepth depth) => new((int)depth, Layer);
}

static class DialogLayout
{
    const float BoxWidth = 1520, BoxHeight = 240, BoxLeft = 200, BoxTop = 528, PortraitSize = 920, Headroom = 480;
    const float HintWidth = 1144, HintHeight = 136, NoteWidth = 760, NoteHeight = 116;

    public static Node Build()
    {
        var popup = new DialogPopup();
        var speech = Speech();
        var lowHint = Hint(Place.BottomCentre(HintWidth, HintHeight), fromSide: 12, toySize: 268, rise: 56);
        var highHint = Hint(Place.TopCentre(HintWidth, HintHeight), fromSide: 12, toySize: 232, rise: 34);
        var note = Hint(Place.TopRight(NoteWidth, NoteHeight), fromSide: Theme.SideMargin + NoteWidth / 2, toySize: 232, rise: 34);
        // The position is the box type that a script chooses: 0 speech, 1 low hint, 2 high hint, 3
        // note. Reordering them would change which box existing scripts open.
        popup.Boxes = [.. new[] { speech, lowHint, highHint, note }.Select(box => box.Require<DialogMessageWidget>())];

        return new Node("Dialog") {
            popup,
            DialogDepth.Veil.ToCanvas(),
            new CanvasGroup().As(out popup.Group),
            HoldingVeil.Layout(popup),
            new Node("Background") {
                Panels.Veil(.62f),
                Buttons.Clear(DialogPopup.BackgroundName, Place.Fill)
                    .With(new Shortcut(Key.Enter, Key.KeypadEnter, Key.Space))
                    .As(out popup.BackgroundButton),
            }.As(out popup.Background),
            new Node("Front") {
                DialogDepth.Box.ToCanvas(),
                Panels.Stage("Stage").Holding(ExtraImage().As(out popup.ExtraImage), speech),
                lowHint,
                highHint,
                note,
            },
        }.Inactive();
    }

    /// <summary>Builds box 0, the large one: the speaker's portrait rises out of it, and everything behind it is dimmed.</summary>
    static Node Speech()
    {
        // Being interactable makes `ShowPopup` activate the background, whose button takes the
        // taps and keys that dismiss a line.
        var box = new DialogMessageWidget { IsInteractable = true };
        // In the order of `eCharacterAlignment`: left, right, centre. On the left, the text keeps
        // 1520 - 580 - 88 = 852 of the width.
        box.Arrangements =
        [
            new(Portrait: 270, TextLeft: 580, TextRight: 88),
            new(Portrait: BoxWidth - 270, TextLeft: 64, TextRight: 580),
            new(Portrait: BoxWidth / 2, TextLeft: 64, TextRight: 88, PortraitIsBehind: true),
        ];

        // The paper and the speaker must stay the first two child nodes: `ShowPortrait` gives the
        // speaker sibling index 0 to put it behind the paper, and 1 to put it in front.
        return new Node("Speech", Place.At(BoxLeft + BoxWidth / 2, BoxTop + BoxHeight / 2, BoxWidth, BoxHeight).Pivoted(.5f, .5f)) {
            box,
            new CanvasGroup().As(out box.Group),
            Panels.Plate("Paper", Theme.SpeechPaper, Place.Fill).As(out box.Paper),
            new Node("Speaker", Place.Within(new Edges(-80, -Headroom, -80, Theme.PanelLip + 4))) {
                // Cuts off the portrait, which is 920 high in an area of 480 + 240 - 4 -
                // `PanelLip`. The portrait's inset of 80 cancels the area's extra 80 on the left,
                // so `Arrangement.Portrait` counts from the box's edge.
                new Clipping(),
                CharacterDisplayerView.Create(Place.TopLeft(PortraitSize, PortraitSize).Pivoted(.5f, 1).Inset(80, -28), ToyFraming.Whole)
                    .As(out box.Portrait),
            },
            Line(box, Theme.Speech, top: 40, bottom: 24),
            Title().As(out box.Title),
            new Node("Arrow", Place.BottomRight(48, 48).Inset(28, 24)) {
                new CanvasGroup().As(out box.Arrow),
                Pictures.Named("dialog_arrow", Place.Fill).With(new Swaying(.9f) { Up = 5 }),
            },
        };
    }

    /// <summary>
    /// Builds boxes 1 to 3: a line at the bottom of the window, at the top or, narrower, in the top right corner, while the game goes on.
    /// The speaker's portrait rises above the box by `rise`. At the top of the window, there is less room for a hat.
    /// </summary>
    static Node Hint(Place edge, float fromSide, float toySize, float rise)
    {
        // Not interactable, so a line counts as read 1.5 seconds after its last letter. Normal
        // speed becomes 30 * 3 = 90 letters per second.
        var box = new DialogMessageWidget { Haste = 3 };
        DialogMessageWidget.Arrangement beside = new(Portrait: 92, TextLeft: 196, TextRight: 32);
        box.Arrangements = [beside, beside, beside];

        // The pivot is the centre, so that the box scales about its middle. Half the height, 136 /
        // 2 = 68 for a wide hint, is therefore added to the margin.
        return new Node("Hint", edge.Pivoted(.5f, .5f).Inset(fromSide, Theme.EndMargin + edge.SizeDelta.Y / 2)) {
            box,
            new CanvasGroup().As(out box.Group),
            Panels.Plate("Paper", Theme.SpeechPaper, Place.Fill).As(out box.Paper),
            new Node("Speaker", Place.Within(new Edges(-80, -rise, 0, Theme.PanelLip + 4))) {
                new Clipping(),
                CharacterDisplayerView.Create(Place.TopLeft(toySize, toySize).Pivoted(.5f, 1).Inset(80, 0), ToyFraming.Whole)
                    .As(out box.Portrait),
            },
            Line(box, Theme.Message, top: 4, bottom: 10),
        };
    }

    /// <summary>
    /// The side margins are 0 here because `KeepText` sets them for each arrangement. The text is
    /// rich for the colour tags that `ShowLine` inserts.
    /// </summary>
    static Node Line(DialogMessageWidget box, TextStyle style, float top, float bottom) =>
        Labels.Sentence("Line", Place.Within(new Edges(0, top, 0, bottom)), Align.Left, style).Rich()
            .With(new CanvasGroup().As(out box.LineGroup))
            .As(out box.Line);

    static Node Title()
    {
        // The widget must sit on the plate's own node, where `Show` looks for the `Image` to
        // colour.
        var title = new DialogTitleWidget();
        return Panels.Plate("Title", Theme.Violet, Place.TopLeft(Place.Hug, 80).Moved(0, 40))
            .With(title, new CanvasGroup { Alpha = 0 }.As(out title.Group), new HorizontalLayout { Padding = new Edges(44, 0, 44, 10) })
            .Holding(Labels.Blank("Name", Theme.Head, Place.Item(Place.Hug, 60)).As(out title.Label));
    }

    static Node ExtraImage()
    {
        var content = new DialogPopupExtraImageContent();
        return Panels.Plate("ExtraImage", Theme.Panel, Place.At(1340, 290, 340, 340).Pivoted(.5f, .5f))
            .With(content, new CanvasGroup { Alpha = 0 }.As(out content.Group))
            .Holding(Pictures.Named(null, Place.Within(32)).As(out content.Picture));
    }
}

/// <summary>The colours of a dialog's box, by the speaker's code. Colours that a code lacks are those of `Default`.</summary>
static class DialogColours
{
    public const string Default = "DEFAULT", Narrator = "NARRATOR";

    static readonly ColorLibrary Library = new()
    {
        ["dialog_message_" + Default] = Theme.Ink,
        ["dialog_title_" + Default] = Theme.Cream,
        ["dialog_background_" + Narrator] = Theme.Prose,
    };

    public static Colour Background(string code) => Of("background", code);

    public static Colour Message(string code) => Of("message", code);

    public static Colour Border(string code) => Of("border", code);

    public static Colour Title(string code) => Of("title", code);

    /// <summary>
    /// Falls back for each part separately: `NARRATOR` has its own background, but its message
    /// colour comes from `dialog_message_DEFAULT`.
    /// </summary>
    static Colour Of(string part, string code) =>
        Library.TryGetValue($"dialog_{part}_{code}", out var own) ? own : Library.GetAssociatedColor($"dialog_{part}_{Default}");
}
