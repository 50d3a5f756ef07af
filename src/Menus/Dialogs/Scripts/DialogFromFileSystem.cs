using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>Runs one script at a time. What it locks or shows stays so afterwards, unless it fails or `Release` is called.</summary>
sealed class DialogFromFileSystem(
    Scene scene,
    TaskService tasks,
    ContentFiles files,
    DialogService dialogs,
    DialogFsmController graphs,
    PointerService pointers,
    DarkScreenMenuController darkScreen,
    ISelectService input) : IDisposable
{
    /// <summary>A name that no node has. Locking the input to it lets the player press nothing.</summary>
    public const string Nothing = "NothingAnswers";

    List<DialogCommandBase>? _commands;
    Routine? _run;

    /// <summary>Raised with the command, its number in the script, from 1, and the script's name.</summary>
    public event Action<DialogCommandBase, int, string>? CommandCompleted;

    public bool IsRunning => _commands is not null;

    /// <summary>Runs a script file. `name` is its path below content/dialogs, without the extension.</summary>
    public void LaunchFromFile(string name, Action? onFinished = null) => Launch(GetTextFromFile(name), onFinished, name);

    /// <summary>Runs a script. Stops one that is still running, without calling its `onFinished`.</summary>
    public void Launch(string text, Action? onFinished = null, string name = "")
    {
        Stop();
        var script = new DialogScript(text);
        foreach (var mistake in script.Mistakes) Log.Error($"#Dialog# {name}, line {mistake.Line}: {mistake.Message}");
        if (!script.CanRun)
        {
            GiveUp(onFinished);
            return;
        }

        var commands = _commands = script.Commands;
        var run = tasks.StartTask(Execute(commands, onFinished, name));
        if (_commands == commands) _run = run;
    }

    public void Stop()
    {
        _run?.Stop();
        FinalizeLastCommands();
    }

    /// <summary>Stops the script, and undoes what scripts have done to the screen, the input and the clock.</summary>
    public void Release()
    {
        Stop();
        pointers.HidePointers();
        scene.Tree.Clock.Scale = 1;
        if (dialogs.IsVisible) dialogs.Popup.HidePopup();
        darkScreen.HideWhenPossible(instantly: true);
        input.Unlock();
    }

    /// <summary>Resets the clock and the input filter, because both outlive the scene.</summary>
    public void Dispose()
    {
        scene.Tree.Clock.Scale = 1;
        Stop();
        input.Unlock();
    }

    string GetTextFromFile(string name)
    {
        var path = files.PathOf(DialogScript.FileOf(name));
        if (File.Exists(path)) return File.ReadAllText(path);

        Log.Error("ERROR LOADING DIALOG FROM FILE " + name);
        Release();
        return "";
    }

    IEnumerator<Wait> Execute(List<DialogCommandBase> commands, Action? onFinished, string name)
    {
        foreach (var (index, command) in commands.Index())
        {
            if (command.BlockType != eLockType.None) input.Lock(command.BlockType == eLockType.Lock ? Nothing : DialogPopup.BackgroundName);

            using var steps = Steps(command);
            bool? goesOn;
            while ((goesOn = TryStep(steps, command, name)) == true) yield return steps.Current;

            // A command may have led to another script's launch.
            if (_commands != commands) yield break;
            if (goesOn is null)
            {
                GiveUp(onFinished);
                yield break;
            }
            CommandCompleted?.Invoke(command, index + 1, name);
        }
        Finish(onFinished);
    }

    IEnumerator<Wait> Steps(DialogCommandBase command)
    {
        scene.Inject(command);
        using var steps = command.Process();
        while (steps.MoveNext()) yield return steps.Current;
    }

    /// <summary>Runs the command up to its next wait. Returns false if the command has ended, and null if it has failed.</summary>
    static bool? TryStep(IEnumerator<Wait> steps, DialogCommandBase command, string name)
    {
        try
        {
            return steps.MoveNext();
        }
        catch (Exception error)
        {
            Log.Error($"#Dialog# {name} failed in line {command.Line}, and was ended", error);
            return null;
        }
    }

    void GiveUp(Action? onFinished)
    {
        Release();
        Finish(onFinished);
    }

    void Finish(Action? onFinished)
    {
        FinalizeLastCommands();
        graphs.FinishCurrentDialog();
        onFinished?.Invoke();
    }

    void FinalizeLastCommands()
    {
        var commands = _commands;
        _commands = null;
        _run = null;
        foreach (var command in commands ?? []) command.OnFinish();
    }
}
