using Gorvash.Look;

namespace Gorvash.MatchView;

/// Makes room for the menus that are up: the sticks come back only when the last of them has gone.
sealed class ShownMenus(GamePlayHeader header, MobileButtonsManager controls)
{
    readonly HashSet<GameplayMenu> _shown = [];

    public void Add(GameplayMenu menu, eGameplayHeaderState headerState)
    {
        _shown.Add(menu);
        header.SetState(headerState);
        controls.SetVisualState(eBasicVisualState.HIDDEN);
    }

    public void Remove(GameplayMenu menu)
    {
        _shown.Remove(menu);
        if (_shown.Count == 0) controls.SetVisualState(eBasicVisualState.IDLE);
    }
}
