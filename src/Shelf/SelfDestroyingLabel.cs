namespace Gorvash.Shelf;

/// <summary>A label over something in the world. It destroys itself when its target is gone or inactive, and so needs no pool.</summary>
sealed class SelfDestroyingLabel : WorldLabel
{
    protected override void OnLateUpdate()
    {
        if (Target is not { ActiveInTree: true }) Node.Destroy();
    }
}
