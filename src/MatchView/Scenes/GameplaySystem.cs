using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>The root of a match's scene: starts, ticks and ends everything that presents the match.</summary>
public sealed class GameplaySystem : Component
{
    [Inject] readonly SimulationRunner _runner = null!;
    [Inject] readonly IGorvashSoundService _sounds = null!;
    [Inject] readonly GameplayUISystem _hud = null!;
    [Inject] readonly IParticlesEffectsService _effects = null!;
    [Inject] readonly IParticlesEffectsEventsListener _effectsListener = null!;
    [Inject] readonly IEntityEventsService[] _kinds = null!;
    [Inject] readonly AttackEventsService _attacks = null!;
    [Inject] readonly IAttackViewDataPoolService _attackVisuals = null!;
    [Inject] readonly EntityViewsManager _views = null!;
    [Inject] readonly GameplayCameraService _camera = null!;

    public bool IsInitialized { get; private set; }
    public bool IsPlaying { get; private set; }

    public void Initialize()
    {
        if (IsInitialized) return;
        _hud.Initialize();
        _effects.Initialize(_effectsListener);
        foreach (var kind in _kinds) kind.Initialize();
        _attackVisuals.Initialize();
        _views.Initialize();
        _sounds.Listener = _camera.Focus;
        _runner.Simulated += Hush;
        IsInitialized = true;
    }

    public void SendReadyCommand()
    {
        var player = _runner.GetOwnCharacterPlayerRef();
        _runner.Game.SendCommand(player, new Game_PlayerReady { PlayerIndex = player });
    }

    public void Resume() => IsPlaying = true;

    public void Pause() => IsPlaying = false;

    public void Dispose()
    {
        if (!IsInitialized) return;
        IsInitialized = false;
        _runner.Simulated -= Hush;
        _sounds.IsArenaLeaping = _sounds.IsArenaCovered = false;
        _views.Dispose();
        _hud.Dispose();
        _effects.Dispose();
        foreach (var kind in _kinds) kind.Dispose();
        _attackVisuals.Dispose();
    }

    // A late update, because the match has been updated by then.
    protected override void OnLateUpdate()
    {
        if (!IsPlaying || !IsInitialized) return;
        _hud.Tick(Clock.Delta);
        _effects.Tick(Clock.Delta);
        _attacks.Tick();
    }

    protected override void OnQuit() => Dispose();

    protected override void OnDisabled() => Dispose();

    /// <summary>
    /// Silences the arena behind the loading screen and the relic shop. The shop counts as closed as soon as the predicted frame closes it,
    /// because the walls open at that moment. The ranking silences the arena itself, since the match may have stopped by then.
    /// </summary>
    void Hush()
    {
        _sounds.IsArenaLeaping = _runner.IsCatchingUp;
        if (!_hud.LeaderboardMenu.IsShown) _sounds.IsArenaCovered = !IsPlaying || Shop.TryGetOpen(_runner.CurrentPredictedFrame, out _);
    }
}
