/*
 * Draws one chat message as a cell. A ChatCell measures its height from the text when it is
 * created, Layout builds the nodes for one of the two sides, and RefreshData fills them and fits
 * the bubble's width. GetHeight and Layout share the same constants, so a change of the label's
 * place or style must reach both, or the text no longer fits its cell.
 */
using System.Numerics;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>A message as a cell of the chat's list.</summary>
sealed record ChatCell(ChatMessageUIModel Message, bool IsOwn, Colour SenderColour)
{
    /// <summary>
    /// Computed once, on creation. A copy made by `with` and another message would keep the old
    /// height.
    /// </summary>
    public float Height { get; } = ChatMessageWidget.GetHeight(Message.Message);
}

/// <summary>A message in a bubble: the player's own on the right, others on the left. Its labels don't interpret markup.</summary>
sealed class ChatMessageWidget : PooledWidget<ChatCell>
{
    const float TextWidth = 880, Margin = 28, TextTop = 56, TextBottom = 24, FaceSize = 84, FaceRoom = FaceSize + 12;

    [Assigned] internal Node Bubble = null!;
    [Assigned] internal Image Face = null!;
    [Assigned] internal Label Name = null!, Id = null!, Message = null!;

    public static float GetHeight(string text) => TextTop + Label.HeightOf(text, Theme.Message, TextWidth) + TextBottom;

    public static Node Layout(bool isOwn)
    {
        var cell = new ChatMessageWidget();
        var side = isOwn ? 1 : 0;
        // The bubble is anchored to one edge and moved inwards by 84 + 12 = 96, to make room for
        // the face. Its width is set in RefreshData.
        var bubble = Place.Between(side, 0, side, 1).Pivoted(side, .5f).Moved(isOwn ? -FaceRoom : FaceRoom, 0);
        var words = Place.Between(0, 0, 0, 1).Pivoted(0, 1).Moved(Margin, -TextTop) with { SizeDelta = new(TextWidth, -TextTop) };
        var face = isOwn ? Place.TopRight(FaceSize, FaceSize) : Place.TopLeft(FaceSize, FaceSize);
        return new Node("ChatMessage") { cell }.Holding(
            Pictures.Named("icon_friend_white", face).As(out cell.Face),
            Panels.Plate("Bubble", isOwn ? Theme.Violet : Theme.Panel, bubble).As(out cell.Bubble).Holding(
                Labels.PlayerName(Theme.Label, Place.At(Margin, 12, 600, 44), Align.Left).As(out cell.Name),
                Labels.Blank("Id", Theme.Tiny, Place.At(0, 15, 120, 44), Align.Left, Theme.Secondary).As(out cell.Id),
                Labels.Sentence("Words", words, Align.TopLeft, Theme.Message).As(out cell.Message)));
    }

    public override void RefreshData()
    {
        var (nick, text) = Model.Message;
        Name.Text = UserNameUtils.GetName(nick);
        Name.Colour = Face.Colour = Model.SenderColour;
        // Takes what follows the name, so the name must be the beginning of the nick: "Tinka" out
        // of "Tinka#0042" leaves "#0042".
        Id.Text = Model.IsOwn ? "" : nick[Name.Text.Length..];
        Message.FindsDirection = true;
        Message.Text = text;
        Message.Colour = Theme.Cream;

        // Measured only now, because the shown size depends on the texts set above.
        var nameWidth = Name.ShownSize.X + 10;
        Id.Node.Rect.Position = Id.Node.Rect.Position with { X = Margin + nameWidth };
        // The wider of the two rows decides. With a name of 200, an id of 70 and a message of 500,
        // that is max(210 + 70, 500) + 2 * 28 = 556.
        Bubble.Rect.SizeDelta = new Vector2(MathF.Max(nameWidth + Id.ShownSize.X, Message.ShownSize.X) + 2 * Margin, 0);
    }
}
