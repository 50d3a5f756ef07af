/*
 * Advances the listed tweens once per AfterUpdate and ends those of one owner on request. Only the
 * sweep after the loop removes entries, so indices stay valid while callbacks add or end tweens.
 */
namespace Gorvash.Engine.Motion;

/// <summary>Advances all tweens of a tree in each picture, after the updates.</summary>
sealed class TweenRunner : TreeService
{
    readonly List<Tween> _tweens = [];

    public void Add(Tween tween) => _tweens.Add(tween);

    public override void AfterUpdate()
    {
        // The count is fixed first, so a tween added during this loop waits for the next call.
        for (int i = 0, count = _tweens.Count; i < count; i++)
        {
            try
            {
                if (_tweens[i].Parent is null) _tweens[i].Advance(Tree.Clock);
            }
            catch (Exception error) when (!Tree.Strict)
            {
                Tree.Report($"A tween of '{_tweens[i].Owner.Path}' failed and was killed", error);
                _tweens[i].Kill();
            }
        }
        _tweens.RemoveAll(static tween => !tween.IsActive || tween.Parent is not null);
    }

    public void End(Node owner, bool complete)
    {
        // Tweens that callbacks add here are not ended, even for the same owner.
        for (int i = 0, count = _tweens.Count; i < count; i++)
        {
            if (_tweens[i].Owner != owner || _tweens[i].Parent is not null) continue;
            if (complete) _tweens[i].Complete();
            else _tweens[i].Kill();
        }
    }
}
