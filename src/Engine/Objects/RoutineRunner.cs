namespace Gorvash.Engine;

/// <summary>Resumes a tree's routines in the order in which they were started.</summary>
sealed class RoutineRunner(NodeTree tree)
{
    readonly List<Routine> _routines = [];

    public Routine Start(IEnumerator<Wait> steps, Component? owner, Action<Exception>? onFailure = null)
    {
        var routine = new Routine(steps, tree.Clock, owner, onFailure);
        _routines.Add(routine);
        Resume(routine, starting: true);
        return routine;
    }

    public void Run()
    {
        for (int i = 0, count = _routines.Count; i < count; i++) Resume(_routines[i], starting: false);
        _routines.RemoveAll(static routine => routine.IsCleanedUp);
    }

    public void StopAll()
    {
        foreach (var routine in _routines.ToArray()) routine.Stop();
    }

    void Resume(Routine routine, bool starting)
    {
        try
        {
            if (routine.IsDone) routine.Stop();
            else routine.Resume(starting);
        }
        catch (Exception error) when (!tree.Strict)
        {
            tree.Report("A routine failed and was stopped", error);
        }
    }
}
