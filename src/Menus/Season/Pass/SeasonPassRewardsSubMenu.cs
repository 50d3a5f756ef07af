namespace Gorvash.Menus;

/// <summary>The page with the reward track, and the buttons that skip a level or activate the premium pass for gems.</summary>
sealed class SeasonPassRewardsSubMenu : SubMenu<SeasonPassUIModel>
{
    /// <summary>Limits for the Skip button, which follows the track's line but stays between the tabs and the Activate button.</summary>
    const float SkipLeftmost = 836, SkipFromRight = 696, SkipFromRightAlone = 212;

    [Inject] readonly UIParticlesEffectsUseCases _effects = null!;

    [Assigned] internal RewardsProgressBarWidget Track = null!;
    [Assigned] internal GorvashButton ActivateButton = null!, SkipButton = null!;
    [Assigned] internal ResourceWidget SkipCost = null!;
    [Assigned] internal Node SkipLine = null!;
    [Assigned] internal WarningMessageWidget Warning = null!;

    int? _levelsReached;

    public override void Refresh()
    {
        Track.SetData(Model.RewardsProgressBarUIModel);
        ActivateButton.Node.Active = !Model.IsPremiumPassUnlocked;
        SkipButton.Node.Active = Model.RewardsProgressBarUIModel.SkipCostResource is not null;
        if (Model.RewardsProgressBarUIModel.SkipCostResource is { } cost) SkipCost.SetData(cost);
        CelebrateNewLevels();
    }

    protected override void PreShow() => _levelsReached = null;

    protected override void PostShow() => Track.ScrollToLevel(Track.GetFirstRewardUnclaimed(), .5f);

    /// <summary>Places the Skip button, also while the screen is still fading in.</summary>
    protected override void OnLateUpdate()
    {
        var line = TrackLayout.NamesWidth + Track.LineAt - Track.Scroll.Offset;
        var rightmost = Node.Rect.Size.X - (ActivateButton.Node.Active ? SkipFromRight : SkipFromRightAlone);
        var x = MathF.Max(SkipLeftmost, MathF.Min(line, rightmost));
        SkipButton.Node.Rect.Position = SkipButton.Node.Rect.Position with { X = x };
        SkipLine.Active = x == line;
    }

    /// <summary>Shows sparks on the levels that were reached while the page is open.</summary>
    void CelebrateNewLevels()
    {
        var reached = Track.Levels.Widgets.Where(level => level.Model.IsLevelUnlocked).ToList();
        foreach (var level in reached.Skip(_levelsReached ?? reached.Count))
            _effects.ShowParticleExplosion(UIParticlesEffects.Sparks, level.Hexagon.Node);

        _levelsReached = reached.Count;
    }
}
