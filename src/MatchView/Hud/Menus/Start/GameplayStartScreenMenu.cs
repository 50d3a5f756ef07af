using Gorvash.Client.Services;
using Gorvash.Engine;

namespace Gorvash.MatchView;

/// The call to fight, over the arena.
public sealed class GameplayStartScreenMenu() : GameplayMenu(eGameplayHeaderState.NONE)
{
    [Inject] readonly IGorvashSoundService _soundService = null!;

    protected override void PostShow() => _soundService.PlaySound(eUISound.MatchStart);
}
