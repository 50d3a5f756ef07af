/*
 * Runs the codex screen with its two lists, relics and enemies. Both send their presses through
 * OnRelicPressed, which differs only in the function that opens an entry. A press on a new entry
 * goes on to TryClaimReward, whose callback shows the reward and then refreshes the entries.
 */
using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>The book of relics and foes. The first press on a new entry claims its reward; the next one opens it.</summary>
sealed class CodexMenuController(
    CodexUIService service,
    CodexRewardsSystem rewards,
    IResourcesTrackingUIService tracking,
    Lazy<LoadingPopupMenuController> loadingPopup,
    Lazy<CodexRelicPopupController> relicPopup,
    Lazy<EnemyInfoMenuController> enemyInfo,
    Lazy<FeatureInfoMenuController> featureInfo) : GorvashMenuController<CodexMenuView>(CodexMenuLayout.Build)
{
    protected override void SubscribeToEventsInternal()
    {
        On(Menu.Relics.Pressed, card => OnRelicPressed(card, relicPopup.Value.ShowMenu));
        On(Menu.Enemies.Pressed, card => OnRelicPressed(card, enemyInfo.Value.ShowMenu));
        // The tab is looked up at the press, so the info fits the list that is then shown.
        On(Menu.InfoButton, () =>
            featureInfo.Value.ShowMenu(Menu.ShowsRelics ? eFeatureInfoType.CODEX_RELICS : eFeatureInfoType.CODEX_ENEMIES));
    }

    public override void OnMenuShowStarted()
    {
        Menu.SetData(service.GetCodexMenuUIModel());
        Menu.SelectTabInstantly(CodexMenuView.TAB_INDEX_RELICS);
    }

    void OnRelicPressed(CodexEntryWidget card, Func<string, Sequence> open)
    {
        // Ignores presses while the screen lacks focus, such as when a popup covers it.
        if (!Menu.HasFocus) return;

        // A locked entry matches neither case and does nothing. For a new one, a reward with the
        // entry's id as its key must exist, since the result is used without a null check.
        if (card.Model.State == eCodexEnemyWidgetStates.AVAILABLE) open(card.Model.Id);
        else if (card.Model.State == eCodexEnemyWidgetStates.NEW)
            TryClaimReward(rewards.FindCodexRewardByAssociatedKey(card.Model.Id)!, card);
    }

    void TryClaimReward(GameCodexRewardsStaticModel reward, CodexEntryWidget card)
    {
        // ShowReward is handed to ClaimReward as a callback, so nothing flies or changes on the
        // screen before the rewards system calls it.
        loadingPopup.Value.While(() => rewards.ClaimReward(reward, ShowReward));

        void ShowReward()
        {
            // Comes before the refresh, because the amounts and the starting place are taken from
            // the pressed card.
            tracking.ShowResourcesTracking([.. card.Model.Reward], card.Node);
            Menu.RefreshEntries();
        }
    }
}

sealed class CodexLobbyEntry() : LobbyEntry<CodexMenuController>(LobbyPlace.Codex)
{
    /// <summary>
    /// The service itself is the badge's condition.
    /// </summary>
    protected override Node[] Alerts => [Badges.Count().When<CodexUIService>()];
}
