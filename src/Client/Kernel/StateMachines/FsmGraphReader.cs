using System.Reflection;
using Autofac;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.Client.Kernel;

/// <summary>Finds the files of graphs, and the action classes that they may name. A graph can't create any other objects.</summary>
public sealed class FsmGraphLibrary(string folder, params Assembly[] moreActions)
{
    readonly Lazy<Dictionary<string, Type>> _actions = new(() => moreActions.Append(typeof(FsmStateAction).Assembly)
        .SelectMany(assembly => assembly.GetTypes())
        .Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(FsmStateAction)))
        .ToDictionary(type => type.Name));

    internal IEnumerable<string> ActionNames => _actions.Value.Keys;

    public bool Exists(string graph) => File.Exists(PathOf(graph));

    public string PathOf(string graph) => Path.Combine(folder, graph + ".json");

    /// <summary>Returns all mistakes in a graph that can be found without running it.</summary>
    public IReadOnlyList<FsmMistake> Check(MachineGraph graph)
    {
        try
        {
            return FsmGraphChecker.Check(this, FsmGraphText.Parse(File.ReadAllText(PathOf(graph.Name))), graph);
        }
        catch (JsonException error)
        {
            return [new FsmMistake("", error.Message)];
        }
    }

    internal Type? FindAction(string name) => _actions.Value.GetValueOrDefault(name);
}

/// <summary>
/// Creates a runnable graph from its JSON. Checks everything first, so that a mistake is reported when the machine is initialized, and not
/// only when the faulty state is entered.
/// </summary>
sealed class FsmGraphReader(FsmGraphLibrary library, IComponentContext scope)
{
    public FsmGraph Read(Fsm owner, MachineGraph source, string text)
    {
        try
        {
            var graph = FsmGraphText.Parse(text);
            if (FsmGraphChecker.Check(library, graph, source) is [var mistake, ..]) throw new JsonException($"{mistake}");
            return Build(owner, source, graph);
        }
        catch (JsonException error)
        {
            throw new InvalidDataException($"The graph {library.PathOf(source.Name)} can't be used. {error.Message}", error);
        }
    }

    FsmGraph Build(Fsm owner, MachineGraph source, FsmGraphText text)
    {
        var graph = new FsmGraph(owner, text.Start, text.On ?? [], text.ReadVariables());
        var reader = FsmGraphText.ReaderWith(graph.Variables);
        foreach (var (name, state) in text.States)
        {
            var actions = Array.ConvertAll(state.Actions ?? [], action => Action(graph, action, reader));
            var stage = source.Stages is { } stages ? Enum.Parse(stages, state.Stage!) : null;
            graph.States[name] = new FsmState(name, actions, state.On ?? [], stage);
        }
        return graph;
    }

    FsmStateAction Action(FsmGraph graph, JObject text, JsonSerializer reader)
    {
        var action = (FsmStateAction)scope.Construct(library.FindAction(text.Value<string>("do")!)!);
        action.Graph = graph;
        text.Remove("do");
        reader.Populate(text.CreateReader(), action);
        return action;
    }
}
