namespace Gorvash.Engine.Motion;

/// Moves a tree's tweens on, after the updates.
sealed class TweenRunner : TreeService
{
    readonly List<Tween> tweens = [];

    public void Add(Tween tween) => tweens.Add(tween);

    public override void AfterUpdate()
    {
        for (int i = 0, count = tweens.Count; i < count; i++)
        {
            try
            {
                if (tweens[i].Parent is null) tweens[i].Advance(Tree.Clock);
            }
            catch (Exception error) when (!Tree.Strict)
            {
                Tree.Report($"A tween of '{tweens[i].Owner.Path}' failed and was killed", error);
                tweens[i].Kill();
            }
        }
        tweens.RemoveAll(static tween => !tween.IsActive || tween.Parent is not null);
    }

    public void End(Node owner, bool complete)
    {
        for (int i = 0, count = tweens.Count; i < count; i++)
        {
            if (tweens[i].Owner != owner || tweens[i].Parent is not null) continue;
            if (complete) tweens[i].Complete();
            else tweens[i].Kill();
        }
    }
}
