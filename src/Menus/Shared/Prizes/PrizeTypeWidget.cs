namespace Gorvash.Menus;

/// <summary>Shows a prize of any kind: its picture, and below it the amount or the name.</summary>
sealed class PrizeTypeWidget : PooledWidget<PrizeTypeUIModel>
{
    [Assigned] internal Image Tone = null!;
    [Assigned] internal IconWidget Heap = null!;
    [Assigned] internal CharacterDisplayerView Toy = null!;
    [Assigned] internal ResourceWidget Amount = null!;
    [Assigned] internal Label Name = null!;

    /// <summary>Builds the widget without a panel, so that it fits on any card.</summary>
    public static Node Layout(Place place, TextStyle? style = null)
    {
        style ??= Theme.Number;
        var line = style.Size * 1.6f;
        return Layout(place, style, picture: Place.Within(new Edges(0, 0, 0, line)), words: Place.Bottom(line));
    }

    /// <summary>For a row: the amount or the name stands to the right of the picture.</summary>
    public static Node Beside(Place place, float pictureWidth) => Layout(place, Theme.Head,
        picture: Place.Between(0, 0, 0, 1).Pivoted(0, .5f) with { SizeDelta = new(pictureWidth, 0) },
        words: Place.Within(new Edges(pictureWidth, 0, 0, 0)));

    static Node Layout(Place place, TextStyle style, Place picture, Place words)
    {
        var prize = new PrizeTypeWidget();
        return new Node("Prize", place) {
            prize,
            Cards.Showcase(picture, Theme.PrizeBlue,
                Pictures.Named(null, Place.Between(.08f, .08f, .92f, .92f)).As(out prize.Heap),
                CharacterDisplayerView.Create(Place.Fill, ToyFraming.Face).With(new Square()).As(out prize.Toy)).As(out prize.Tone),
            Prices.Amount(style, words).As(out prize.Amount),
            Labels.Blank("Name", Theme.Small, words).As(out prize.Name),
        };
    }

    public override void RefreshData()
    {
        var amount = Model.ResourceModel;
        var isToy = Model.PrizeType != ePrizeType.RESOURCE;
        Toy.Node.Active = isToy;
        Heap.Node.Active = !isToy;
        Amount.Node.Active = amount is not null;
        Name.Node.Active = amount is null;
        Name.Text = Model.Name;
        if (amount is not null) Amount.SetData(amount);

        if (Model.IsToy)
        {
            Toy.Show(Model.PrizeIconName);
            Tone.Colour = Toy.Hero!.Tone;
        }
        else
        {
            Heap.Load(Model.PrizeIconName);
            Tone.Colour = amount?.Resource.Look().Tone ?? Theme.PrizeBlue;
        }
    }

    /// <summary>Keeps a toy's picture square. If its parent isn't, the picture is as large as the longer side.</summary>
    sealed class Square : Component
    {
        protected override void OnLateUpdate()
        {
            var room = Node.Parent!.Rect.Size;
            Node.Rect.Size = new System.Numerics.Vector2(MathF.Max(room.X, room.Y));
        }
    }
}
