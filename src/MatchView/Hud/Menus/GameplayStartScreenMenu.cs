using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>The screen right before a fight. The arena stays visible: it points at the player's hero, and says how to win.</summary>
public sealed class GameplayStartScreenMenu() : GameplayMenu(eGameplayHeaderState.SCORE)
{
    [Inject] readonly IGorvashSoundService _soundService = null!;
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal CharacterUIFollow OwnMark = null!;
    [Assigned] internal Label OwnHeroLabel = null!;

    public void PointAt(Node hero, string heroId)
    {
        OwnMark.Node.Active = true;
        OwnMark.Initialize(hero, new Vector2(0, -96));
        OwnHeroLabel.Text = _texts.Get("UI_YOU_ARE_FORMAT", HeroToy.Of(heroId).Name);
    }

    protected override void PostShow() => _soundService.PlaySound(eUISound.MatchStart);
}
