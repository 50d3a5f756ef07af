namespace Gorvash.Engine;

/// Resumes a tree's routines in the order in which they were started.
sealed class RoutineRunner(NodeTree tree)
{
    readonly List<Routine> routines = [];

    public Routine Start(IEnumerator<Wait> steps, Component? owner, Action<Exception>? onFailure = null)
    {
        var routine = new Routine(steps, tree.Clock, owner, onFailure);
        routines.Add(routine);
        Resume(routine, starting: true);
        return routine;
    }

    public void Run()
    {
        for (int i = 0, count = routines.Count; i < count; i++) Resume(routines[i], starting: false);
        routines.RemoveAll(static routine => routine.IsCleanedUp);
    }

    public void StopAll()
    {
        foreach (var routine in routines.ToArray()) routine.Stop();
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
