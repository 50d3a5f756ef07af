using Gorvash.Client;
using Gorvash.Engine.Motion;
using Gorvash.GameData;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>Presents the relic shop: opens and closes its menu as the match says, and keeps it filled.</summary>
sealed class GameplayShopEventsService(
    SimulationRunner runner,
    GameplayShopUIModelRepository repository,
    GameplayShopMenu menu,
    LeaderboardMenu ranking,
    GamePlayHeader header,
    GameplayMatchCachedStateService standings,
    IGameplayTutorialService? tutorial = null) : IEntityEventsService
{
    int _phase, _attendance;

    public void Initialize()
    {
        runner.Subscribe<EventShopOpen>(this, e => Open(e.Phase, menu.SetData));
        runner.Subscribe<EventShopOpenForTutorial>(this, _ => Open(phase: 0, menu.SetDataForTutorial));
        runner.Subscribe<EventShopTutorialStartTimer>(this, _ => menu.TutorialSecondPart());
        runner.Subscribe<EventShopRefreshed>(this, OnShopRefreshed);
        runner.Subscribe<EventShopReadyToFinish>(this, _ => tutorial?.SendWhileRunning(IGameplayTutorialService.ShopClosed));
        runner.Subscribe<EventShopClose>(this, _ => OnShopClosed());
        runner.UpdateView += OnUpdate;
    }

    public void Dispose()
    {
        runner.UpdateView -= OnUpdate;
        runner.Unsubscribe(this);
    }

    void Open(int phase, Action<GameplayShopUIModel> fill)
    {
        // The match goes on without a defeated player, whose ranking must stay in front.
        if (!runner.GetOwnCharacterEntityRef().IsValid || ranking.IsShown) return;

        _phase = phase;
        _attendance = repository.GetAttendance();
        menu.Show().OnComplete(header.RelicsWidget.TryAnimatePhaseTab);
        fill(repository.GetShopModel(phase));
        ShowOffer();
    }

    /// <summary>Shows the player's new offer. The event for the first offer comes before the shop opens, and is ignored.</summary>
    void OnShopRefreshed(EventShopRefreshed refreshed)
    {
        if (!menu.IsShown || !runner.IsEntityLocalPlayer(refreshed.Character)) return;

        menu.SetData(repository.GetShopModel(_phase = refreshed.Phase));
        ShowOffer();
        tutorial?.SendWhileRunning(IGameplayTutorialService.ShopRefreshed);
    }

    /// <summary>Deals the cards of the offer, and adds its relics to the player's codex.</summary>
    void ShowOffer()
    {
        menu.RenewCards();
        standings.OnRelicsDiscovered(menu.Model.relicCards.Select(card => RelicStaticModel.DiscoveryStatistic(card.id)));
    }

    void OnShopClosed()
    {
        if (menu.IsShown) menu.Hide();
        tutorial?.SendWhileRunning(IGameplayTutorialService.ShopClosed);
    }

    /// <summary>
    /// Updates the clock and the players' states.
    /// Votes are read from the frame, since their events are predicted, and no event takes back a wrong one.
    /// </summary>
    void OnUpdate()
    {
        if (!menu.IsShown) return;
        if (repository.GetTimerModel() is { } clock) menu.TimerBarWidget.Refresh(clock);

        var attendance = repository.GetAttendance();
        if (attendance == _attendance) return;
        _attendance = attendance;
        menu.SetData(repository.GetShopModel(_phase));
    }
}
