using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>Presents the course of the match: the screens between its phases, the clock, the defeats, and the end.</summary>
sealed class GameplayMatchEventsListener(
    GameplayMatchViewData viewData,
    SimulationRunner runner,
    GameplayMatchCachedStateService standings,
    IGameplayMatchUIModelRepository repository,
    GameplayUISystem hud,
    MatchResultCacheService results,
    IGorvashMusicService music,
    IGorvashSoundService sounds,
    Texts texts,
    CharacterEventsService heroes,
    IMatchMachine[] machines,
    IGameplayTutorialService? tutorial = null,
    IMatchLines? lines = null) : IGameplayMatchEventsListener
{
    /// <summary>Seconds between the end of the match and the ranking, so that the last hit is seen.</summary>
    public const float RankingDelay = 1.8f;

    const int TicksBetweenCounts = Frame.TicksPerSecond / 2;

    /// <summary>Indexes of players from whom no input arrives at the moment.</summary>
    readonly HashSet<int> _silent = [];

    EntityRef _match;
    int _phaseCount, _countedAt;

    /// <summary>Whether the match is over for the local player. What happens in it afterwards must not cover the ranking.</summary>
    bool _isOver;

    public void OnInitialized(EntityRef entity)
    {
        _match = entity;
        _phaseCount = 0;
        standings.Initialize();
    }

    public void OnDisposed() { }

    public void OnStartPhasePreShop(ushort phase)
    {
        if (_isOver) return;
        if (phase == 0) viewData.Header.SetState(eGameplayHeaderState.NONE, instantly: true);
        hud.ReadyScreenMenu.SetData(repository.GetReadyScreenUIModel(phase));
        var arrival = hud.ReadyScreenMenu.Show();

        // The first one has to cover the arena before the search for the match fades.
        if (phase == 0) arrival.Complete();
        _phaseCount++;
        music.SetMusicContext(MusicContexts.MatchStarted);
    }

    public void OnStartPhaseShopOpen() => Hide(hud.ReadyScreenMenu);

    public void OnStartPhasePostShop(ushort phase)
    {
        if (_isOver) return;
        Hide(hud.ReadyScreenMenu);
        hud.StartScreenMenu.Show();

        var hero = runner.GetOwnCharacterEntityRef();
        if (heroes.TryGet(hero, out var own))
            hud.StartScreenMenu.PointAt(own.ViewData.Node, standings.InfoState.GetLocalPlayerState()!.CharacterId);
        if (_phaseCount != 1 || !hero.IsValid) return;

        var type = runner.GetCharacterType(hero);
        var position = runner.GetEntityPosition(hero);
        sounds.PlaySound(type, eCharacterSound.MatchStartVoice, position, eGameplaySoundSource.LocalPlayer);
    }

    public void OnStartGameplay()
    {
        if (_isOver) return;
        Hide(hud.StartScreenMenu);
        foreach (var machine in machines) machine.OnStartGameplay();
        viewData.Header.SetOriginalState(instantly: false);
    }

    public void OnPlayerDefeated(CharacterMatchInfoState player, CharacterMatchInfoState? winner)
    {
        if (player.HasLeft)
        {
            var isLost = _silent.Contains(player.Player);
            Announce(isLost ? "UI_INGAME_NOTIFICATION_PLAYER_LOST" : "UI_INGAME_NOTIFICATION_PLAYER_LEFT", player.Nick);
        }
        else if (player.IsPlayerLocal) return;
        else if (winner is null) Announce("UI_INGAME_NOTIFICATION_PLAYER_DEFEATED_BY_ENEMY", player.Nick);
        else Announce("UI_INGAME_NOTIFICATION_PLAYER_DEFEATED_BY_PLAYER", winner.Nick, player.Nick);
    }

    public void OnGameOver(PlayerInfoOnGameOver playerInfo)
    {
        if (_isOver) return;
        _isOver = true;
        results.Keep(standings, playerInfo.PlayerIndex);
        foreach (var machine in machines) machine.FinishMultiplayer();

        hud.MobileButtonsManager.PutAway();
        Hide(hud.ReadyScreenMenu);
        Hide(hud.StartScreenMenu);
        Hide(hud.ShopMenu);
        hud.LeaderboardMenu.SetData(repository.GetUILeaderboardMenuModel());
        var result = hud.LeaderboardMenu.HasLocalPlayerWin() ? MusicContexts.Victory : MusicContexts.Defeat;
        hud.LeaderboardMenu.Show()
            .PrependCallback(() => music.SetMusicContext(result))
            .PrependInterval(RankingDelay)
            .AppendCallback(() => sounds.IsArenaCovered = true);
        tutorial?.SendWhileRunning(IGameplayTutorialService.GameOver);
        foreach (var machine in machines) machine.SendFSMFinishEvent();
    }

    public void OnUpdate()
    {
        // A player who has just been defeated still sees the scores until the ranking appears.
        var scores = _isOver && hud.LeaderboardMenu.Node.Active ? [] : repository.GetScoresModel();
        if (scores.Count > 0) viewData.Header.ScoresWidget.SetData(scores);
        if (_isOver)
        {
            CountOn();
            return;
        }

        viewData.Header.TimerWidget.Refresh(repository.GetSecondsLeft(_match));
        if (runner.Ping is { } ping) viewData.Header.PingWidget.Refresh(lines?.IsReconnecting == true ? null : ping());
        for (var i = 0; i < scores.Count; i++)
        {
            if (scores[i].isLocal && !ReferenceEquals(scores[i].relics, viewData.Header.RelicsWidget.Model))
                viewData.Header.RelicsWidget.SetData(scores[i].relics);
            if (scores[i] is { isLocal: false, IsAlive: true } other) TellOfLine(other.playerId, other.playerName);
        }
    }

    public void OnInitTutorial()
    {
        if (_isOver) return;
        music.SetMusicContext(MusicContexts.MatchStarted);
        viewData.Header.SetState(eGameplayHeaderState.NONE, instantly: true);
    }

    public void OnTutorialShopStartTimer()
    {
        if (!_isOver) viewData.Header.SetState(eGameplayHeaderState.TUTORIAL_SECOND, instantly: false);
    }

    public void OnTutorialStartLastPhase()
    {
        if (_isOver) return;
        Hide(hud.StartScreenMenu);
        viewData.Header.SetState(eGameplayHeaderState.ALL, instantly: false);
    }

    /// <summary>Updates a defeated player's ranking while the match goes on, so that everybody sees the same one in the end.</summary>
    void CountOn()
    {
        var frame = runner.CurrentVerifiedFrame;
        if (hud.LeaderboardMenu.IsFinal || (!PlayerPositions.AreFinal(frame) && frame.Number < _countedAt + TicksBetweenCounts)) return;

        _countedAt = frame.Number;
        hud.LeaderboardMenu.SetData(repository.GetUILeaderboardMenuModel());
    }

    /// <summary>Announces that a player's connection is silent, or back. Players who have left are announced by the match.</summary>
    void TellOfLine(int player, string nick)
    {
        var line = lines?.LineOf(player) ?? PlayerLine.Heard;
        if (line == PlayerLine.Silent && _silent.Add(player)) Announce("UI_INGAME_NOTIFICATION_PLAYER_SILENT", nick);
        if (line == PlayerLine.Heard && _silent.Remove(player)) Announce("UI_INGAME_NOTIFICATION_PLAYER_BACK", nick);
    }

    /// <summary>Hides a menu if it is shown. Hiding also brings back the sticks, which a hidden menu must not do.</summary>
    static void Hide(GameplayMenu menu)
    {
        if (menu.IsShown) menu.Hide();
    }

    void Announce(string key, params ReadOnlySpan<object?> nicks)
    {
        if (!_isOver) hud.NotificationsWidget.Show(texts.In("UI").Get(key, nicks).ToUpperInvariant());
    }
}
