using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// A step that does one thing with one service of its scene, at once.
public abstract class TaskWith<TService>(Action<TService> work) : Task where TService : class
{
    [Inject] readonly TService _service = null!;

    protected override void DoStart()
    {
        work(_service);
        Complete();
    }
}
