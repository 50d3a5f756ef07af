namespace Gorvash.Client.Kernel;

/// A task whose work, once it has succeeded, is never done again.
public abstract class TaskCacheable : Task
{
    bool alreadyCompleted;

    public override void Complete()
    {
        alreadyCompleted = true;
        base.Complete();
    }

    protected sealed override void DoStart()
    {
        if (alreadyCompleted) Complete();
        else DoStartCache();
    }

    protected abstract void DoStartCache();
}
