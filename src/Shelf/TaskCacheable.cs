namespace Gorvash.Shelf;

/// <summary>A task whose work, once it has succeeded, is never done again.</summary>
abstract class TaskCacheable : Task
{
    bool _alreadyCompleted;

    public override void Complete()
    {
        _alreadyCompleted = true;
        base.Complete();
    }

    protected sealed override void DoStart()
    {
        if (_alreadyCompleted) Complete();
        else DoStartCache();
    }

    protected abstract void DoStartCache();
}
