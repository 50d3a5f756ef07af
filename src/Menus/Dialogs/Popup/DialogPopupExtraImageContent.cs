using System.Numerics;

namespace Gorvash.Menus;

/// <summary>A picture over the box. One that is asked for while another is up follows when that has gone.</summary>
sealed class DialogPopupExtraImageContent : Component
{
    const float Seconds = .25f, HiddenScale = .6f;

    [Assigned] internal CanvasGroup Group = null!;
    [Assigned] internal IconWidget Picture = null!;

    /// <summary>None stands for a hide.</summary>
    readonly Queue<string?> _waiting = [];

    bool _isMoving;

    /// <summary>What is up, or on its way up.</summary>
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
