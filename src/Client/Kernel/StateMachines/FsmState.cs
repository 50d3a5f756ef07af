namespace Gorvash.Client.Kernel;

/// `Transitions` maps an event to the name of the next state.
sealed record FsmState(string Name, FsmStateAction[] Actions, Dictionary<string, string> Transitions);
