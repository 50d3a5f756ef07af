using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.GameData;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>The bubble beside a hero's head in which its stickers show.</summary>
public sealed class StickerHolderWidget : BaseWidget
{
    const float ArriveSeconds = .25f, StaySeconds = 1.8f, LeaveSeconds = .15f;

    [Inject] readonly IGorvashSoundService _soundService = null!;

    [Assigned] internal CharacterUIFollow Follow = null!;
    [Assigned] internal CanvasGroup Bubble = null!;
    [Assigned] internal IconWidget Sticker = null!;

    Sequence? _sequence;

    public static string PictureOf(eStickerType type) => type.ToString().ToLowerInvariant();

    public void SetData(Node target, Vector2 offset)
    {
        Follow.Initialize(target, offset);
        Bubble.Node.Active = false;
    }

    /// <summary>Shows a sticker for a moment. Ignores undefined values, since `type` comes from another player's machine.</summary>
    public void Show(eStickerType type)
    {
        if (!Enum.IsDefined(type)) return;
        Sticker.Load(PictureOf(type));
        _soundService.PlaySound(SoundOf(type), Follow.Target!, eGameplaySoundSource.LocalPlayer);
        _sequence?.Kill();
        _sequence = UIAnimations.BouncyScaleIn(Bubble, Eases.UsualOvershoot, ArriveSeconds)
            .AppendInterval(StaySeconds)
            .Append(UIAnimations.BouncyScaleOut(Bubble, Eases.UsualOvershoot, LeaveSeconds));
    }

    protected override void DisposeInternal() => _sequence?.Kill();

    static eStickerSound SoundOf(eStickerType type) => type switch
    {
        eStickerType.STICKER_LAUGH => eStickerSound.Laugh,
        eStickerType.STICKER_SAD => eStickerSound.Sad,
        eStickerType.STICKER_ANGRY => eStickerSound.Angry,
        _ => eStickerSound.Kiss,
    };
}
