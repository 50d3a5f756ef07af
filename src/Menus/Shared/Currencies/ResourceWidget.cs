namespace Gorvash.Menus;

/// <summary>A currency's icon and an amount, and its name if there is a label for it. Follows changes of the model's amount.</summary>
public class ResourceWidget : PooledWidget<IResourceUIModel>
{
    [Assigned] public IconWidget Icon = null!;
    [Assigned] public Label AmountLabel = null!;
    [Assigned(Optional = true)] public Label? NameLabel;

    int _shownAmount;

    public eResourceIconSize IconSize { get; init; }

    public bool AmountInResourceColour { get; init; }

    public bool NameInResourceColour { get; init; }

    /// <summary>The node to which gained currencies fly.</summary>
    public Node FxPosition => Icon.Node;

    [Inject] protected ResourcesUIService Resources { get; private set; } = null!;

    public override void RefreshData()
    {
        var look = Model.Resource.Look();
        _shownAmount = Model.Amount;
        AmountLabel.Text = GorvashNumberUtils.ToReadableResource(_shownAmount);
        Icon.Load(look.GetResourceIcon(IconSize));
        NameLabel?.Text = Resources.GetResourceName(Model.Resource);

        if (AmountInResourceColour) AmountLabel.Colour = look.Colour;
        if (NameInResourceColour) NameLabel?.Colour = look.Colour;
    }

    /// <summary>Counts the label up, but doesn't change the model. The caller has to set the final one.</summary>
    public Sequence RefreshAmountAnimated(int amountToAdd, float duration) =>
        Node.Sequence().Append(AmountLabel.DOResource(Model.Amount, Model.Amount + amountToAdd, duration));

    // `TickInternal` isn't called while a popup is open, but the counter is still visible then.
    protected override void OnUpdate()
    {
        if (Model is not null && Model.Amount != _shownAmount) RefreshData();
    }
}

/// <summary>A counter of what the player has of one currency.</summary>
sealed class ParticularResourceWidget(eResource resource) : ResourceWidget
{
    public eResource Resource => resource;

    /// <summary>Shows the balance before a gain, and no longer follows changes, so that the gain can be counted up.</summary>
    public void ForceAmountBefore(int gain) => SetData(new BasicResourceUIModel(resource, Resources.GetResourceAmount(resource) - gain));

    public void FollowBalance() => SetData(Resources.CreateCurrencyModel(resource));

    protected override void InitializeInternal() => FollowBalance();
}

/// <summary>A bar of a currency, in its colour and with its icon on the left end. Its model is a `ResourceProgressBarUIModel`.</summary>
sealed class ResourceProgressBarWidget : ProgressBarWidget
{
    [Assigned] internal IconWidget Icon = null!;

    public static Node Layout(Place place)
    {
        var bar = new ResourceProgressBarWidget();
        return Bars.Of(bar, "ResourceBar", Theme.WideBar, Theme.Gain, place, Theme.Small)
            .Holding(Pictures.Named(null, Place.Left(64, 64).Moved(-20, 2)).As(out bar.Icon));
    }

    public override void RefreshData()
    {
        base.RefreshData();
        var look = ((ResourceProgressBarUIModel)Model).Resource.Look();
        Icon.Load(look.Icon);
        Filling.Colour = look.Colour;
    }
}
