using Gorvash.Client;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

interface IGameplayMatchEventsListener : IEntityEventsListener
{
    void OnStartPhasePreShop(ushort phase);
    void OnStartPhaseShopOpen();
    void OnStartPhasePostShop(ushort phase);
    void OnStartGameplay();

    /// <summary>`winner` is the player whose hero has defeated this player's, or null if a foe has.</summary>
    void OnPlayerDefeated(CharacterMatchInfoState player, CharacterMatchInfoState? winner = null);

    void OnGameOver(PlayerInfoOnGameOver playerInfo);
    void OnUpdate();
    void OnInitTutorial();
    void OnTutorialShopStartTimer();
    void OnTutorialStartLastPhase();
}

sealed class GameplayMatchEventModel(EntityRef entity, GameplayMatchViewData viewData, IGameplayMatchEventsListener listener)
    : EntityEventModel<IGameplayMatchEventsListener, GameplayMatchViewData>(entity, viewData, listener);

/// <summary>Passes events that concern the whole match on to its presenter.</summary>
sealed class GameplayMatchEventsService(
    SimulationRunner runner,
    Func<GameplayMatchViewData, IGameplayMatchEventsListener> listenerFactory,
    GameplayMatchCachedStateService standings)
    : EntityEventsService<IGameplayMatchEventsListener, GameplayMatchEventModel, GameplayMatchViewData>(runner)
{
    protected override IGameplayMatchEventsListener CreateListener(GameplayMatchViewData viewData) => listenerFactory(viewData);

    protected override GameplayMatchEventModel CreateEntityModel(
        EntityRef entity, GameplayMatchViewData viewData, IGameplayMatchEventsListener listener) => new(entity, viewData, listener);

    protected override void SubscribeToEvents()
    {
        Runner.TickPlayed += SaveStandings;
        Forward<EventStartGameplay>((listener, _) => listener.OnStartGameplay());
        Forward<EventStartPhasePreShop>((listener, e) => listener.OnStartPhasePreShop(e.Phase));
        Forward<EventShopOpen>((listener, _) => listener.OnStartPhaseShopOpen());
        Forward<EventStartPhasePostShop>((listener, e) => listener.OnStartPhasePostShop(e.Phase));
        Forward<EventPlayerDefeatedByPlayer>((listener, e) => listener.OnPlayerDefeated(Player(e.target), Player(e.sourceOfLastDamage)));
        Forward<EventPlayerDefeatedByEnemy>((listener, e) => listener.OnPlayerDefeated(Player(e.target)));
        Forward<EventGameOver>((listener, e) =>
        {
            if (Runner.IsLocalPlayer(e.playerInfo.PlayerIndex)) listener.OnGameOver(e.playerInfo);
        });
        Forward<EventInitTutorial>((listener, _) => listener.OnInitTutorial());
        Forward<EventShopTutorialStartTimer>((listener, _) => listener.OnTutorialShopStartTimer());
        Forward<EventTutorialStartLastPhase>((listener, _) => listener.OnTutorialStartLastPhase());
    }

    protected override void UnsubscribeToEvents()
    {
        Runner.TickPlayed -= SaveStandings;
        base.UnsubscribeToEvents();
    }

    protected override void OnUpdateView(GameplayMatchEventModel model) => model.Listener.OnUpdate();

    /// <summary>Saves the standings after each verified tick, since a hero may score and be defeated between two pictures.</summary>
    void SaveStandings(Frame frame)
    {
        if (frame.IsVerified) standings.Save();
    }

    void Forward<TEvent>(Action<IGameplayMatchEventsListener, TEvent> deliver) where TEvent : unmanaged, IEvent =>
        Runner.Subscribe<TEvent>(this, raised =>
        {
            Log.Info($"#Game Phases# Received event: {raised}");
            if (TryGetFirstModel(out var model)) deliver(model.Listener, raised);
            else Log.Error("#Game Phases# GameplayMatchEventModel not found");
        });

    CharacterMatchInfoState Player(PlayerRef player) => standings.InfoState.CharactersState[player];
}
