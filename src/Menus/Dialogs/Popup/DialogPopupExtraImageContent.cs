using System.Numerics;

namespace Gorvash.Menus;

/// <summary>A picture above the dialog's box. A picture that is requested while another is visible appears after that has gone.</summary>
sealed class DialogPopupExtraImageContent : Component
{
    const float Seconds = .25f, HiddenScale = .6f;

    [Assigned] internal CanvasGroup Group = null!;
    [Assigned] internal IconWidget Picture = null!;

    /// <summary>Pictures still to be shown, in order. Null hides the current one.</summary>
    readonly Queue<string?> _waiting = [];

    bool _isMoving;

    /// <summary>The name of the picture that is visible or appearing, or null.</summary>
    public string? Shown { get; private set; }

    public void ShowExtraImage(string pictureName) => Ask(pictureName);

    public void HideExtraImage() => Ask(null);

    void Ask(string? wish)
    {
        _waiting.Enqueue(wish);
        GoOn();
    }

    void GoOn()
    {
        while (!_isMoving && _waiting.Count > 0)
        {
            if (Shown is not null)
            {
                Shown = null;
                Move(alpha: 0, HiddenScale, Ease.InQuad);
            }
            else if (_waiting.Dequeue() is { } next)
            {
                Picture.Load(Shown = next);
                Node.LocalScale = new Vector3(HiddenScale);
                Move(alpha: 1, scale: 1, Ease.OutBack);
            }
        }
    }

    void Move(float alpha, float scale, Ease ease)
    {
        _isMoving = true;
        Node.Sequence().Append(Group.TweenFade(alpha, Seconds)).Join(Node.TweenScale(scale, Seconds).Eased(ease)).OnComplete(() =>
        {
            _isMoving = false;
            GoOn();
        });
    }
}
