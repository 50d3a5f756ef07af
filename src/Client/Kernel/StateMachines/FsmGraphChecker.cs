/*
 * Compares a parsed graph with the action classes of an `FsmGraphLibrary` and with what a
 * `MachineGraph` expects, and collects the differences as `FsmMistake` records. Reading the
 * actions both tests their members and fills `_raised`, which the event check then compares with
 * the transitions. Variables of an unknown kind end the check with a `JsonException`, which the
 * callers turn into their own report.
 */
using Gorvash.GameData;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Gorvash.Client.Kernel;

/// <summary>A mistake in a graph's JSON. `Place` is the path to it, such as "states.Idle.on".</summary>
public sealed record FsmMistake(string Place, string Message)
{
    public override string ToString() => Place == "" ? Message : $"{Place}: {Message}";
}

/// <summary>Finds mistakes in a graph's JSON without running it, by the classes of its actions and what its machine expects.</summary>
sealed class FsmGraphChecker
{
    readonly FsmGraphLibrary _library;
    readonly FsmGraphText _graph;
    readonly MachineGraph _machine;
    readonly Dictionary<string, FsmVariable> _variables;
    readonly JsonSerializer _reader;
    readonly List<FsmMistake> _mistakes = [];

    /// <summary>The events that the actions of each state can raise.</summary>
    readonly Dictionary<string, List<string>> _raised = [];

    FsmGraphChecker(FsmGraphLibrary library, FsmGraphText graph, MachineGraph machine)
    {
        _library = library;
        _graph = graph;
        _machine = machine;
        _variables = graph.ReadVariables();
        _reader = FsmGraphText.ReaderWith(_variables);
    }

    public static IReadOnlyList<FsmMistake> Check(FsmGraphLibrary library, FsmGraphText graph, MachineGraph machine)
    {
        var checker = new FsmGraphChecker(library, graph, machine);
        checker.CheckVariables();
        checker.CheckStages();
        checker.CheckTargets();
        // `CheckActions` is an iterator, so its checks run only as the spread reads it to the end.
        // Each state gets an entry, even an empty one, because `CheckEvents` looks up every state
        // by name.
        foreach (var (name, state) in graph.States) checker._raised[name] = [.. checker.CheckActions(name, state)];

        // Skip this if there are other mistakes: an action that can't be read may be the one that raises a missing event.
        if (checker._mistakes.Count == 0) checker.CheckEvents();
        return checker._mistakes;
    }

    void CheckVariables()
    {
        var others = _variables.Keys.Except(_machine.Variables.Keys).ToList();
        // The types must match exactly, and a missing variable gives null, which matches no type.
        // If the machine expects a float, `2` in the JSON is reported because it is read as an
        // int, while `2.0` passes.
        foreach (var (name, kind) in _machine.Variables)
            if (_variables.GetValueOrDefault(name)?.GetType().GetGenericArguments()[0] != kind)
                Report("variables", $"There is no {kind.Name} variable '{name}', which C# code uses.", name, others);
    }

    void CheckStages()
    {
        var stages = _machine.Stages is { } kind ? Enum.GetNames(kind) : [];
        foreach (var (name, state) in _graph.States)
        {
            // Names must match in case. If the machine has stages, a state without one is reported
            // too, so `FsmGraphReader.Build` can rely on `state.Stage!`.
            if (stages.Length == 0 && state.Stage is not null) Report($"states.{name}.stage", "Nothing reads it.", "", []);
            else if (stages.Length > 0 && !stages.Contains(state.Stage))
                Report($"states.{name}.stage", $"Use one of {string.Join(", ", stages)}.", state.Stage ?? "", stages);
        }
    }

    void CheckTargets()
    {
        CheckTargets("start", [_graph.Start]);
        CheckTargets("on", _graph.On?.Values);
        foreach (var (name, state) in _graph.States) CheckTargets($"states.{name}.on", state.On?.Values);
    }

    void CheckTargets(string place, IEnumerable<string>? targets)
    {
        foreach (var target in (targets ?? []).Except(_graph.States.Keys))
            Report(place, $"There is no state '{target}'.", target, _graph.States.Keys);
    }

    IEnumerable<string> CheckActions(string name, FsmStateText state)
    {
        foreach (var (index, action) in (state.Actions ?? []).Index())
        {
            var place = $"states.{name}.actions[{index}]";
            var kind = (string?)action["do"] ?? "";
            if (_library.FindAction(kind) is not { } type)
            {
                Report(place, $"There is no action '{kind}'.", kind, _library.ActionNames);
                continue;
            }

            var members = ((JsonObjectContract)_reader.ContractResolver.ResolveContract(type)).Properties;
            foreach (var key in action.Properties().Where(key => key.Name != "do"))
            {
                // Matches a member by its exact name first and then without regard to case, as the
                // serializer does when it fills the action.
                if (members.GetClosestMatchProperty(key.Name) is not { } member)
                    Report(place, $"{kind} has no '{key.Name}'.", key.Name, members.Select(other => other.PropertyName!));
                else if (Read(place, key, member.PropertyType!) is FsmEvent { Name: not "" } raised)
                    yield return raised.Name;
            }
        }
    }

    /// <summary>
    /// Reads a value as a trial, with the same kind of serializer that later fills the action. A
    /// failure returns null and leaves a mistake, which keeps `CheckEvents` from running on an
    /// incomplete list of events.
    /// </summary>
    object? Read(string place, JProperty key, Type type)
    {
        try
        {
            return _reader.Deserialize(key.Value.CreateReader(), type);
        }
        catch (JsonException error)
        {
            var kind = Nullable.GetUnderlyingType(type) ?? type;
            Report($"{place}.{key.Name}", error.Message, $"{key.Value}", kind.IsEnum ? Enum.GetNames(kind) : []);
            return null;
        }
    }

    void CheckEvents()
    {
        foreach (var (name, state) in _graph.States)
        {
            // The running graph looks for an event in its global transitions and in those of the
            // current state, and drops it if neither has it.
            var followed = (state.On ?? []).Keys.Concat((_graph.On ?? []).Keys).ToList();
            foreach (var unheard in _raised[name].Except(followed))
                Report($"states.{name}", $"Its actions raise '{unheard}', which leads nowhere.", unheard, followed);
        }

        // Without a list of outside events any name could still arrive, so an unknown one can't be
        // told from a mistake.
        if (_machine.Heard is null) return;

        // Global transitions apply in whichever state is current, so the events of all states
        // count here.
        CheckRaised("on", _graph.On, _raised.Values.SelectMany(events => events));

        // An action raises events only in its own state, so a state's transitions need an event from its own actions or from outside.
        foreach (var (name, state) in _graph.States) CheckRaised($"states.{name}.on", state.On, _raised[name]);
    }

    void CheckRaised(string place, Dictionary<string, string>? on, IEnumerable<string> raised)
    {
        // The graph itself raises `FsmGraph.Finished` when all actions of a state have finished,
        // so no action has to name it.
        var known = raised.Concat(_machine.Heard!).Append(FsmGraph.Finished).ToList();
        foreach (var unknown in (on ?? []).Keys.Except(known)) Report(place, $"Nothing raises the event '{unknown}'.", unknown, known);
    }

    void Report(string place, string message, string word, IEnumerable<string> known) =>
        _mistakes.Add(new FsmMistake(place, message + Spelling.Hint(word, known)));
}
