namespace Gorvash.Client.Kernel;

/// A machine whose sub-machines are loaded when they are first wanted, from the graphs `folderPath/prefix + name`.
public class AsyncLoadedFsm(string graphName, string folderPath, string prefix) : Fsm(graphName)
{
    public SubFSMLoader Loader => field ??= new SubFSMLoader(folderPath, prefix, Node, Library);

    public object? Controller { get; private set; }

    public override void SetReferences(object? controller) => Controller = controller;

    public void EnableSubFsm(string subFsmName)
    {
        if (Loader.Load(subFsmName) is not { } machine) return;

        if (!Descendants.Contains(machine)) Descendants.Add(machine);
        machine.SetReferences(Controller);
        machine.Node.Active = true;
        machine.Enable();
    }
}
