namespace Gorvash.Client.Kernel;

/// `Transitions` maps an event to the name of the next state.
public sealed record FsmState(string Name, FsmStateAction[] Actions, Dictionary<string, string> Transitions);
