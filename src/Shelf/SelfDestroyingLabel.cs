namespace Gorvash.Shelf;

/// <summary>A label over something in the world that goes when that does, for one that no pool takes back.</summary>
sealed class SelfDestroyingLabel : WorldLabel
{
    protected override void OnLateUpdate()
    {
        if (Target is not { ActiveInTree: true }) Node.Destroy();
    }
}
