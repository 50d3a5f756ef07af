using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// Runs a routine on a component. The routine reports failure through the action it is given, or by throwing;
/// the follow-ups are then left out.
public sealed class CoroutineMicroTask(
    Component? owner,
    Func<Action<Exception>, IEnumerator<Wait>> makeRoutine,
    Action<Exception>? taskOnError = null) : MicroTask(null, taskOnError)
{
    Action? _thenAction;
    bool _failed;

    public override Promise Then(Action action)
    {
        _thenAction += action;
        return this;
    }

    public override void Run() => owner?.StartRoutine(Drive(), error =>
    {
        if (!_failed) Fail(error);
        Dispose();
    });

    public override void Dispose()
    {
        base.Dispose();
        owner = null;
    }

    IEnumerator<Wait> Drive()
    {
        yield return Wait.For(makeRoutine(Fail));
        if (!_failed) _thenAction?.Invoke();
        Dispose();
    }

    void Fail(Exception error)
    {
        _failed = true;
        OnError?.Invoke(error);
    }
}
