namespace Gorvash.Shelf;

/// <summary>A tutorial that the game has, and how far the player has come in it.</summary>
sealed record TutorialSetting(string Id, int Steps)
{
    public int LastCompletedStep { get; set; }
}

/// <summary>The progress in all tutorials, for the game to store.</summary>
sealed record TutorialsPersistentData
{
    public List<string> CompletedTutorials { get; init; } = [];

    /// <summary>The last completed step of each unfinished tutorial, by the tutorial's id.</summary>
    public Dictionary<string, int> TutorialsSteps { get; init; } = [];
}

/// <summary>Tutorials' progress without a server.</summary>
sealed class DefaultTutorialProgressService(IReadOnlyList<TutorialSetting> tutorials)
{
    readonly List<string> _completed = [];
    readonly Dictionary<string, int> _steps = [];

    public bool IsCompleted(string id) => _completed.Contains(id);

    public void CompleteStep(string id, int step) => _steps[id] = step;

    public void Complete(string id)
    {
        if (IsCompleted(id)) return;

        _completed.Add(id);
        _steps.Remove(id);
    }

    /// <summary>Replaces all progress with the stored one. That includes tutorials that the game no longer has.</summary>
    public void LoadPersistentData(TutorialsPersistentData data)
    {
        _completed.Clear();
        _steps.Clear();
        foreach (var id in data.CompletedTutorials)
        {
            _completed.Add(id);
            if (Find(id) is { } tutorial) tutorial.LastCompletedStep = tutorial.Steps;
        }

        foreach (var (id, step) in data.TutorialsSteps)
        {
            _steps[id] = step;
            if (Find(id) is { } tutorial) tutorial.LastCompletedStep = step;
        }
    }

    public TutorialsPersistentData GeneratePersistentData() => new() { CompletedTutorials = [.. _completed], TutorialsSteps = new(_steps) };

    TutorialSetting? Find(string id) => tutorials.FirstOrDefault(tutorial => tutorial.Id == id);
}
