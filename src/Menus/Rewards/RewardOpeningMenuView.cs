using Gorvash.Client;

namespace Gorvash.Menus;

sealed class RewardOpeningMenuView : GorvashMenuView
{
    const float SecondsBetweenRewards = .22f, ScrollSecondsPerReward = .5f, ConversionDelay = .8f;

    [Inject] readonly IGorvashMusicService _music = null!;

    [Assigned] internal Label Title = null!;
    [Assigned] internal BatchedWidgetsPool<RewardWidget, RewardOpeningUIModel> Rewards = null!;
    [Assigned] internal ScrollView Strip = null!;
    [Assigned] internal ResourceConversionWidget Conversion = null!;
    [Assigned] internal GorvashButton CollectButton = null!;

    RewardsOpeningListUIModel _model = null!;
    Sequence? _opening;

    public bool IsUnwrapping => _opening is { IsActive: true };

    public void SetData(RewardsOpeningListUIModel model)
    {
        _model = model;
        Title.Text = Texts.Get(model.Rewards switch
        {
            [{ PrizeType: ePrizeType.HERO }] => "UI_REWARD_NEW_HERO",
            [{ PrizeType: ePrizeType.SKIN }] => "UI_REWARD_NEW_SKIN",
            _ => "UI_REWARD_TITLE",
        });
        Rewards.Show(model.Rewards);
        Conversion.Node.Active = false;
        Centre();
    }

    public void UnwrapAll() => _opening?.Complete();

    public override void OnAndroidBackButtonClicked() => CollectButton.Invoke();

    /// <summary>Scrolls to the last reward before the screen fades in, or the gifts would jump afterwards.</summary>
    public override void OnMenuShowStarted() => Strip.NormalisedPosition = 1;

    /// <summary>Unwraps the rewards in turn. If the window can't hold them all, it begins with the last and scrolls to the first.</summary>
    protected override void PostShow()
    {
        var scrolls = Strip.MaxOffset > 1;
        var step = scrolls ? ScrollSecondsPerReward * .6f : SecondsBetweenRewards;
        _opening = Node.Sequence();
        foreach (var (turn, reward) in (scrolls ? Rewards.Widgets.Reverse() : Rewards.Widgets).Index())
            _opening.Insert(turn * step, reward.Unwrap());

        if (_model.ResourceConversionModel is not null) _opening.InsertCallback(ConversionDelay, ShowConversion);
        if (scrolls) _opening.InsertCallback(.5f, () => Strip.GlideTo(0, ScrollSecondsPerReward * Rewards.Widgets.Count));
    }

    protected override void TickInternal(float deltaTime) => Centre();

    protected override void PreHide()
    {
        if (_opening is null) return;
        _opening.Kill();
        _music.SetMusicContext(MusicContexts.RewardOpeningFinished);
    }

    protected override void PostHide() => Rewards.DespawnWidgets();

    void ShowConversion()
    {
        Conversion.Node.Active = true;
        Conversion.SetData(_model.ResourceConversionModel!);
        Conversion.PlayAnimation();
    }

    void Centre()
    {
        var width = 0f;
        for (var i = 0; i < Rewards.Widgets.Count; i++) width += Rewards.Widgets[i].Width;

        var padding = new Edges(MathF.Max(Theme.SideMargin, (Strip.ViewLength - width) / 2), 0);
        var row = Strip.Content.Require<HorizontalLayout>();
        if (row.Padding != padding) row.Padding = padding;
    }
}
