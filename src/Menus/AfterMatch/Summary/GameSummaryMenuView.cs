namespace Gorvash.Menus;

sealed class GameSummaryMenuView : GorvashMenuView, IShowsInvitation, ISumsUpMatch
{
    [Assigned] internal CharacterDisplayerWidget Hero = null!;
    [Assigned] internal HeroProgressWidget Progress = null!;
    [Assigned] internal GameSummaryQuestGroupWidget Quests = null!;
    [Assigned] internal RelicsWidgetBase Relics = null!;
    [Assigned] internal Label Position = null!, Cups = null!, Total = null!, ForPosition = null!, ForRank = null!, WhyNoReward = null!;
    [Assigned] internal Node Confetti = null!, Underdog = null!, Friendly = null!;
    [Assigned] internal Node PositionRow = null!, RankRow = null!, RelicsStrip = null!;
    [Assigned] internal PartyInvitationWidget Invitation = null!;
    [Assigned] internal GorvashButton PlayAgainButton = null!;

    /// <summary>The only button after a party's match, where it replaces "play again" and "leave".</summary>
    [Assigned] internal GorvashButton LeaveAloneButton = null!;

    /// <summary>
    /// Shown while a tutorial waits in the lobby: then the gold button leaves, and the violet one plays again. Otherwise, players who
    /// always press the gold button would get all tutorials at once later.
    /// </summary>
    [Assigned] internal GorvashButton ToTutorialButton = null!, PlayAnywayButton = null!;

    public void SetData(GameSummaryUIModel model)
    {
        Hero.ShowRender(model.HeroSkinId, model.Position == 1 || model.Cups > 0 ? ToyMood.Cheering : ToyMood.Idle);
        Position.Text = Texts.Get("UI_POSITION_FORMAT", model.Position);
        Confetti.Active = model.Position == 1;
        RelicsStrip.Active = model.RelicsModel is not null;
        Relics.SetData(model.RelicsModel);

        Progress.SetData(model.Progress);
        Cups.Text = MoneyUtils.ToReadableMoneyDelta(model.Cups);
        Cups.Colour = MoneyUtils.ColourOfDelta(model.Cups);
        Underdog.Active = model.IsUnderdog;
        Friendly.Active = model.IsFriendly;

        Total.Text = MoneyUtils.ToReadableMoney(model.RewardSlotPosition + model.RewardSlotRank);
        ForPosition.Text = MoneyUtils.ToReadableMoney(model.RewardSlotPosition);
        PositionRow.Active = model.RewardSlotPosition > 0;
        WhyNoReward.Text = model.WhyNoReward;
        WhyNoReward.Node.Active = !PositionRow.Active;
        ForRank.Text = MoneyUtils.ToReadableMoney(model.RewardSlotRank);
        RankRow.Active = model.RewardSlotRank > 0;
        Quests.SetData(model.Quests);

        PlayAgainButton.Node.Active = CloseButton!.Node.Active = model is { ShouldReplayBeAvailable: true, IsExpectedInLobby: false };
        PlayAnywayButton.Node.Active = ToTutorialButton.Node.Active = model is { ShouldReplayBeAvailable: true, IsExpectedInLobby: true };
        LeaveAloneButton.Node.Active = !model.ShouldReplayBeAvailable;
    }

    protected override void PostHide() => Hero.ReleaseRender();
}
