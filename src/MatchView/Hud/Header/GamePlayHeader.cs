using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>The top of the HUD. Menus choose which of its elements stay in sight.</summary>
public sealed class GamePlayHeader(eGameplayHeaderState originalState) : BaseWidget
{
    [Assigned] public SoulsCounterWidget SoulsCounter = null!;
    [Assigned] public PingWidget PingWidget = null!;
    [Assigned] public TimerWidget TimerWidget = null!;
    [Assigned] public AlteredStatesPoolWidget AlteredStatesWidget = null!;
    [Assigned] public RelicsWidget RelicsWidget = null!;
    [Assigned] public MatchScoresWidget ScoresWidget = null!;
    [Assigned] public StickerSelectorWidget StickerSelector = null!;

    List<GameplayHeaderElement> Elements => field ??= Node.GetAllInChildren<GameplayHeaderElement>();

    /// <summary>Shows the elements whose flags are all in the state.</summary>
    public void SetState(eGameplayHeaderState state, bool instantly = false)
    {
        foreach (var element in Elements)
            element.SetVisualState(state.HasFlag(element.HeaderType) ? eBasicVisualState.IDLE : eBasicVisualState.HIDDEN, instantly);
    }

    public void SetOriginalState(bool instantly = false) => SetState(originalState, instantly);

    protected override void InitializeInternal() => SetOriginalState(instantly: true);
}

[Flags]
public enum eGameplayHeaderState
{
    NONE = 0,
    SOULS = 2,
    PING = 4,
    TIMER = 8,
    RELICS = 16,
    SCORE = 32,
    ALTERED_STATES = 64,
    STICKERS = 128,
    ALL = SOULS | PING | TIMER | RELICS | SCORE | ALTERED_STATES | STICKERS,
    TUTORIAL_FIRST = NONE,
    TUTORIAL_SECOND = SOULS | RELICS,
}

/// <summary>A piece of the header, which slides up out of sight and drops back in.</summary>
sealed class GameplayHeaderElement(eGameplayHeaderState headerType) : Component
{
    const float Seconds = .3f, Lift = 140;

    Tween? _slide;
    float _shown = 1;

    public eGameplayHeaderState HeaderType => headerType;
    public eBasicVisualState? VisualState { get; private set; }

    CanvasGroup Group => field ??= Node.Add(new CanvasGroup());

    public void SetVisualState(eBasicVisualState state, bool instantly)
    {
        if (VisualState == state) return;
        VisualState = state;
        var shows = state == eBasicVisualState.IDLE;

        Group.BlocksPointer = shows;
        _slide?.Kill();
        _slide = Node.Tween(() => _shown, Pose, shows ? 1 : 0, Seconds).Eased(shows ? Ease.OutBack : Ease.OutCubic);
        if (instantly) _slide.Complete();
    }

    void Pose(float shown)
    {
        _shown = shown;
        Group.Alpha = MathF.Min(shown, 1);
        Node.LocalPosition = Vector3.UnitY * Lift * (1 - shown);
    }
}
