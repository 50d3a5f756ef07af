using Gorvash.Engine;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// The top of the HUD. Menus choose which of its elements stay in sight.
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

    /// Shows the elements whose flags are all in the state.
    public void SetState(eGameplayHeaderState state, bool instantly = false)
    {
        foreach (var element in Elements)
            element.SetVisualState(state.HasFlag(element.HeaderType) ? eBasicVisualState.IDLE : eBasicVisualState.HIDDEN, instantly);
    }

    public void SetOriginalState(bool instantly = false) => SetState(originalState, instantly);

    protected override void InitializeInternal() => SetOriginalState(instantly: true);
}
