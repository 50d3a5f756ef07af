namespace Gorvash.Menus;

/// <summary>Shows a converted prize: the original amount, an arrow, and the amount paid out instead, which counts up.</summary>
sealed class ResourceConversionWidget : PooledWidget<ResourceConversionUIModel>
{
    const float ArriveSeconds = .3f, CountAfter = .5f, CountSeconds = .6f;

    [Assigned] internal ResourceWidget Origin = null!, Converted = null!;
    [Assigned] internal CanvasGroup Outcome = null!;

    Sequence? _sequence;

    public static Node Layout(Place place, TextStyle style)
    {
        var conversion = new ResourceConversionWidget();
        return Panels.Row("Conversion", place, Theme.GapBetweenCards).With(conversion).Holding(
            Prices.Amount(style).As(out conversion.Origin),
            Panels.Row("Outcome", Place.Item(Place.Hug, Place.Hug), Theme.GapBetweenCards)
                .With(new CanvasGroup().As(out conversion.Outcome))
                .Holding(Pictures.Icon("icon_next", style.Size), Prices.Amount(style).As(out conversion.Converted)));
    }

    public override void RefreshData()
    {
        _sequence?.Kill();
        Origin.SetData(Model.OriginResource);
        Converted.SetData(Model.ConvertedStartingValue);
        Outcome.Alpha = 0;
    }

    public Sequence PlayAnimation()
    {
        RefreshData();
        return _sequence = GorvashUIAnimations.BouncyScaleIn(Outcome, Eases.UsualOvershoot, ArriveSeconds)
            .Insert(CountAfter, Converted.RefreshAmountAnimated(Model.ConvertedResource.Amount, CountSeconds))
            .AppendCallback(() => Converted.SetData(Model.ConvertedResource));
    }
}
