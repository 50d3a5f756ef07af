/*
 * Builds the screen of the inbox, with the list of messages on the left and the open letter on the
 * right, and the row that stands for one message. Build creates the menu, and Letter and the other
 * nodes fill its fields; Row does the same for the MessageRow it is given. Hint and letter share
 * one plate, and the menu gets hold of both.
 */
using System.Numerics;

namespace Gorvash.Shell;

static class InBoxLayout
{
    /// <summary>
    /// The right plate starts 24 after the left one ends, 48 + 648 + 24 = 720, and itself ends at
    /// 1872.
    /// </summary>
    const float Left = 720, Width = 1152;

    /// <summary>Small enough for four prizes of a chest side by side.</summary>
    const float PrizeScale = .78f;

    public static Node Build()
    {
        var menu = new InBoxMenu();
        // Comes first because Letter sets menu.Prizes, which the next line scales. Four cards 300
        // wide would need 1200 where the row has 1104; at .78 they take 936, before gaps.
        var letter = Letter(menu).As(out menu.Letter);
        menu.Prizes.LocalScale = new Vector3(PrizeScale);
        return ShellFrames.Screen(menu, "SHELL_INBOX",
            Panels.Plate("Messages", Theme.Deep, Place.At(48, 176, 648, 864)).Holding(
                menu.List.In("Rows", Axis.Vertical, Place.Within(new Edges(8, 8, 8, 14)), gap: 20)),
            Panels.Plate("Open", Theme.Panel, Place.At(Left, 176, Width, 864)).Holding(
                Labels.Sentence("Hint", Place.Centre(800, 200), style: Theme.Message, key: "SHELL_INBOX_HELP").As(out menu.Hint),
                letter),
            Panels.Warning(Place.TopCentre(Place.Hug, 88).Inset(0, 440)).As(out menu.Warning));
    }

    /// <summary>
    /// Title and sender start at 148, which is the picture's inset of 36, its width of 88 and a gap
    /// of 24.
    /// </summary>
    public static Node Row(MessageRow row) => new("Message") {
        row,
        Buttons.Card("Read", Theme.Panel, Place.Fill,
            Pictures.Named(null, Place.Left(88, 88).Inset(36, 4)).As(out row.Picture),
            Labels.Blank("Title", Theme.Number, Place.At(148, 26, 440, 52), Align.Left).As(out row.Title),
            Labels.PlayerName(Theme.Label, Place.At(148, 80, 440, 44), Align.Left).As(out row.Sender)).As(out row.Button),
    };

    /// <summary>
    /// Width - 80 leaves a margin of 40 on both sides.
    /// </summary>
    static Node Letter(InBoxMenu menu) => new Node("Letter").Holding(
        Labels.Blank("Title", Theme.Big, Place.At(40, 28, Width - 80, 80), Align.Left).As(out menu.Title),
        Labels.PlayerName(Theme.Label, Place.At(40, 108, Width - 80, 44), Align.Left).As(out menu.Sender),
        Labels.Sentence("Body", Place.At(40, 172, Width - 80, 140), Align.TopLeft, Theme.Message).As(out menu.Body),
        Panels.Row("Prizes", Place.Centre(Width - 48, 350).Moved(0, -60), Theme.GapBetweenCards).As(out menu.Prizes),
        ShellFrames.Button("Claim", Theme.Mint, Place.BottomLeft(460, 112).Inset(40, 36), null, out menu.ClaimWords)
            .As(out menu.ClaimButton),
        Buttons.Text("Delete", "SHELL_DELETE", Theme.Violet, Place.BottomRight(300, 112).Inset(40, 36)).As(out menu.DeleteButton));
}
