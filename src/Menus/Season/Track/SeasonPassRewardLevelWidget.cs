/*
 * Shows one level of the season track, with its free reward and, if there is one, its premium
 * reward. `Layout` creates both cards and the badge once, and `RefreshData` passes each card its
 * own model and colours the badge by whether the level is reached.
 */
namespace Gorvash.Menus;

sealed record SeasonPassRewardLevelUIModel(
    int Level, int Points, bool IsLevelUnlocked, SeasonPassRewardUIModel FreeReward, SeasonPassRewardUIModel? PremiumReward)
{
    /// <summary>
    /// One claimable card is enough. A level without a premium reward depends on the free one
    /// alone.
    /// </summary>
    public bool CanClaim => FreeReward.CanClaim || PremiumReward is { CanClaim: true };
}

/// <summary>One column of the track: the premium card, the level on the rail, the free card.</summary>
sealed class SeasonPassRewardLevelWidget : PooledWidget<SeasonPassRewardLevelUIModel>
{
    /// <summary>
    /// The track computes positions from this: with its margin of 28, the first column's centre is
    /// at 28 + 136 = 164 and the next at 436.
    /// </summary>
    public const float Width = 272;

    static readonly Colour LockedTone = Colour.Rgb(0x4F3F96);

    [Assigned] internal SeasonPassRewardWidget Premium = null!, Free = null!;
    [Assigned] internal Image Hexagon = null!;
    [Assigned] internal Label Level = null!;

    public static Node Layout()
    {
        var level = new SeasonPassRewardLevelWidget();
        const float width = SeasonPassRewardWidget.Width, height = SeasonPassRewardWidget.Height;
        return new Node("Level", Place.Item(Width, 0)) {
            level,
            SeasonPassRewardWidget.Layout("Premium", Theme.Berry, Place.TopCentre(width, height).Inset(0, 24)).As(out level.Premium),
            SeasonPassRewardWidget.Layout("Free", Theme.Panel, Place.BottomCentre(width, height).Inset(0, 24)).As(out level.Free),
            Badges.Level(Place.Centre(88, 88), Theme.Sky, Theme.Number).As(out level.Hexagon).As(out level.Level),
        };
    }

    public override void RefreshData()
    {
        Node.Name = $"Level{Model.Level}";
        Level.Text = $"{Model.Level}";
        Level.Colour = Model.IsLevelUnlocked ? Theme.Cream : Theme.Secondary;
        Hexagon.Colour = Model.IsLevelUnlocked ? Theme.Sky : LockedTone;
        Free.SetData(Model.FreeReward);
        // Without a premium reward the card is only hidden and keeps its earlier model, so it must
        // be shown again when a later model has one.
        Premium.Node.Active = Model.PremiumReward is not null;
        if (Model.PremiumReward is { } premium) Premium.SetData(premium);
    }
}
