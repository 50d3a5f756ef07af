using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.GameData;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView;

public interface IStickersUIService
{
    /// <summary>Shows a sticker over the player's hero, to everybody in the match.</summary>
    void ShowSticker(eStickerType type);
}

sealed class StickersUIService(SimulationRunner runner) : IStickersUIService
{
    public void ShowSticker(eStickerType type) =>
        runner.SendForOwnHero(new Sticker_Send { Character = runner.GetOwnCharacterEntityRef(), StickerIndex = (int)type });
}

/// <summary>A button that opens the four stickers. The keys 1 to 4 send them at once. After each, the player has to wait.</summary>
public sealed class StickerSelectorWidget : BaseWidget, IKeyHandler
{
    public const float CooldownTime = 3;
    const float ShowDuration = .2f, HideDuration = .14f;

    [Inject] readonly IStickersUIService _stickersUIService = null!;

    [Assigned] internal GorvashButton ToggleButton = null!;
    [Assigned] internal CanvasGroup StickersGroup = null!;
    [Assigned] internal Image Face = null!, CooldownFill = null!;
    [Assigned] internal GameplayHeaderElement Element = null!;

    internal readonly Dictionary<eStickerType, GorvashButton> StickerButtons = [];

    Tween? _panelMotion;
    float _cooldownLeft;

    public bool IsOpen => StickersGroup.BlocksPointer;
    public bool IsAvailable => _cooldownLeft <= 0;

    void IKeyHandler.OnKeys(InputState keys)
    {
        if (Element.VisualState != eBasicVisualState.IDLE) return;
        for (var type = eStickerType.STICKER_LAUGH; type <= eStickerType.STICKER_KISS; type++)
            if (keys.WasPressed(Key.D1 + (int)type)) OnStickerSelected(type);
    }

    protected override void InitializeInternal()
    {
        SetCooldownState(0);
        SetOpen(false);
        _panelMotion!.Complete();
    }

    protected override void SubscribeToEventsInternal()
    {
        On(ToggleButton, () => SetOpen(!IsOpen));
        foreach (var (type, button) in StickerButtons) On(button, () => OnStickerSelected(type));
    }

    protected override void TickInternal(float deltaTime)
    {
        if (!IsAvailable) SetCooldownState(_cooldownLeft - deltaTime);
    }

    void OnStickerSelected(eStickerType type)
    {
        if (!IsAvailable) return;
        SetOpen(false);
        SetCooldownState(CooldownTime);
        _stickersUIService.ShowSticker(type);
    }

    void SetCooldownState(float secondsLeft)
    {
        _cooldownLeft = secondsLeft;
        ToggleButton.Interactable = IsAvailable;
        Face.Material = new UIMaterial(Grey: IsAvailable ? 0 : 1);
        CooldownFill.FillAmount = IsAvailable ? 0 : 1 - secondsLeft / CooldownTime;
    }

    void SetOpen(bool isOpen)
    {
        var (to, seconds) = isOpen ? (1, ShowDuration) : (0, HideDuration);
        StickersGroup.BlocksPointer = isOpen;
        _panelMotion?.Kill();
        _panelMotion = Node.Sequence()
            .Append(StickersGroup.Node.TweenScale(to, seconds).Eased(isOpen ? Ease.OutBack : Ease.InQuad))
            .Insert(isOpen ? 0 : seconds / 2, StickersGroup.TweenFade(to, seconds / 2));
    }
}
