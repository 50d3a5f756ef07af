namespace Gorvash.Client.Tests.Kernel;

/// <summary>A task that writes its name into a diary when it starts, and completes at once unless it is held.</summary>
sealed class Step(List<string> diary, string name, bool held = false, Action? work = null) : Task
{
    public int Stops { get; private set; }

    public void Reach(float progress) => Progress = progress;

    protected override void DoStart()
    {
        diary.Add(name);
        work?.Invoke();
        if (!held) Complete();
    }

    protected override void DoStop() => Stops++;
}
