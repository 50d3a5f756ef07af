using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

interface IDialogEventsListener
{
    void OnDialogFinished();

    void OnDialogStepReached();
}

/// <summary>Runs the dialogs that branch. They are graphs, not scripts: content/graphs/dialogs/dialog_NAME.json. One at a time.</summary>
sealed class DialogFsmController(Scene scene, Lazy<FsmGraphLibrary> library)
{
    IDialogEventsListener? _listener;
    Routine? _ticking;

    public Fsm? CurrentFsm { get; private set; }

    SubFSMLoader Loader => field ??= new SubFSMLoader("dialogs", "dialog_", scene.Add(new Node("Dialog graphs")), library.Value);

    /// <summary>Loads a graph by its name. Returns null and logs an error if there is none.</summary>
    public Fsm? LoadDialog(string name) => Loader.Load(name);

    public void StartDialog(Fsm dialog, IDialogEventsListener? listener)
    {
        FinishCurrentDialog();
        _listener = listener;
        CurrentFsm = dialog;
        _ticking = dialog.StartRoutine(Tick(dialog));
        dialog.Enable();
    }

    public void StepReached() => _listener?.OnDialogStepReached();

    /// <summary>Stops the running graph, if there is one, and tells its listener.</summary>
    public void FinishCurrentDialog()
    {
        var listener = _listener;
        _ticking?.Stop();
        CurrentFsm?.Disable();
        CurrentFsm = null;
        _listener = null;
        listener?.OnDialogFinished();
    }

    static IEnumerator<Wait> Tick(Fsm dialog)
    {
        while (true)
        {
            yield return Wait.Frame;
            dialog.Tick(dialog.Clock.Delta);
        }
    }
}
