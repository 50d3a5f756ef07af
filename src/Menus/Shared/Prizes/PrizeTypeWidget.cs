namespace Gorvash.Menus;

public enum ePrizeType { RESOURCE, SKIN, HERO }

public static class SeasonPassPrizeUtils
{
    /// A text that names no kind means a resource.
    public static ePrizeType ToPrizeType(this string? text) =>
        Enum.GetValues<ePrizeType>().FirstOrDefault(type => type.ToString().Equals(text, StringComparison.OrdinalIgnoreCase));

    public static string ToStaticId(this ePrizeType type) => type.ToString().ToLowerInvariant();
}

/// `Picture` is a resource's icon, or the id of the skin or hero whose toy is shown.
sealed record PrizeTypeUIModel(ePrizeType PrizeType, string Picture, IResourceUIModel? ResourceModel, string Name)
{
    /// Without an icon of its own, it has the currency's heap.
    public static PrizeTypeUIModel Of(IResourceUIModel amount, string? icon = null) =>
        new(ePrizeType.RESOURCE, string.IsNullOrEmpty(icon) ? amount.Resource.Look().MediumIcon : icon, amount, "");

    public static PrizeTypeUIModel Skin(string skinId, string name) => new(ePrizeType.SKIN, skinId, null, name);

    public static PrizeTypeUIModel Hero(string heroId, string name) => new(ePrizeType.HERO, heroId, null, name);

    /// Lies on a card as a currency does, with a name in place of the amount.
    public static PrizeTypeUIModel Feature(string name) => new(ePrizeType.RESOURCE, "icon_star", null, name);
}

/// One prize of whatever kind: its picture in the light, and under it the amount or the name.
sealed class PrizeTypeWidget : PooledWidget<PrizeTypeUIModel>
{
    [Assigned] internal Image Tone = null!;
    [Assigned] internal IconWidget Heap = null!;
    [Assigned] internal ToyPortrait Toy = null!;
    [Assigned] internal ResourceWidget Amount = null!;
    [Assigned] internal Label Name = null!;

    /// Without a surface of its own, so that it fits on any card.
    public static Node Layout(Place place, TextStyle? style = null)
    {
        style ??= Theme.Number;
        var line = style.Size * 1.6f;
        return Layout(place, style, picture: Place.Within(new Edges(0, 0, 0, line)), words: Place.Bottom(line));
    }

    /// For a row: the amount or the name stands to the right of the picture.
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
                ToyPortrait.Create(Place.Fill, ToyFraming.Face).With(new Square()).As(out prize.Toy)).As(out prize.Tone),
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

        if (isToy)
        {
            Toy.Show(Model.Picture);
            Tone.Colour = Toy.Hero!.Tone;
        }
        else
        {
            Heap.Load(Model.Picture);
            Tone.Colour = amount?.Resource.Look().Tone ?? Theme.PrizeBlue;
        }
    }

    /// A toy's picture is square; in a window of another shape it takes the longer side.
    sealed class Square : Component
    {
        protected override void OnLateUpdate()
        {
            var room = Node.Parent!.Rect.Size;
            Node.Rect.Size = new System.Numerics.Vector2(MathF.Max(room.X, room.Y));
        }
    }
}
