using System.Numerics;
using System.Reflection;
using Autofac;
using Gorvash.Engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.Client.Kernel;

/// Where graphs lie, and which classes their actions may name. Nothing else can be made by a graph.
public sealed class FsmGraphLibrary(string folder, params Assembly[] moreActions)
{
    readonly Lazy<Dictionary<string, Type>> _actions = new(() => moreActions.Append(typeof(FsmStateAction).Assembly)
        .SelectMany(assembly => assembly.GetTypes())
        .Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(FsmStateAction)))
        .ToDictionary(type => type.Name));

    public bool Exists(string graph) => File.Exists(PathOf(graph));

    public string PathOf(string graph) => Path.Combine(folder, graph + ".json");

    internal Type? FindAction(string name) => _actions.Value.GetValueOrDefault(name);
}

/// Turns the text of a graph into a graph that can run; content/graphs/README.md describes the form.
/// Every name is checked here, so that a slip shows when the machine is set up and not on the day its state is reached.
sealed class FsmGraphReader(FsmGraphLibrary library, IComponentContext scope)
{
    sealed record GraphText(
        [property: JsonRequired] string Start,
        [property: JsonRequired] Dictionary<string, StateText> States,
        JObject? Variables,
        Dictionary<string, string>? On);

    sealed record StateText(JObject[]? Actions, Dictionary<string, string>? On);

    static readonly JsonSerializerSettings Strict = new() { MissingMemberHandling = MissingMemberHandling.Error };

    public FsmGraph Read(Fsm owner, string name, string text)
    {
        try
        {
            return Build(owner, JsonConvert.DeserializeObject<GraphText>(text, Strict) ?? throw new JsonException("It is empty."));
        }
        catch (JsonException error)
        {
            throw new InvalidDataException($"The graph {library.PathOf(name)} can't be used. {error.Message}", error);
        }
    }

    FsmGraph Build(Fsm owner, GraphText text)
    {
        var graph = new FsmGraph(owner, text.Start, text.On ?? []);
        foreach (var (name, value) in text.Variables ?? []) graph.Variables[name] = Variable(name, value!);

        var serializer = JsonSerializer.CreateDefault(Strict);
        serializer.Converters.Add(new VariableConverter(graph));
        foreach (var (name, state) in text.States)
        {
            var actions = Array.ConvertAll(state.Actions ?? [], action => Action(graph, action, serializer));
            graph.States[name] = new FsmState(name, actions, state.On ?? []);
        }

        var targets = text.States.Values.Select(state => state.On).Append(text.On).SelectMany(on => on ?? []).Select(on => on.Value);
        if (targets.Append(text.Start).FirstOrDefault(target => !graph.States.ContainsKey(target)) is { } unknown)
            throw new JsonException($"There is no state '{unknown}'.");
        return graph;
    }

    FsmStateAction Action(FsmGraph graph, JObject text, JsonSerializer serializer)
    {
        var name = text.Value<string>("do") ?? "";
        var action = (FsmStateAction)scope.Construct(library.FindAction(name) ?? throw new JsonException($"There is no action '{name}'."));
        action.Graph = graph;
        text.Remove("do");
        serializer.Populate(text.CreateReader(), action);
        return action;
    }

    static FsmVariable Variable(string name, JToken value) => value switch
    {
        { Type: JTokenType.Integer } => new FsmVariable<int>((int)value),
        { Type: JTokenType.Float } => new FsmVariable<float>((float)value),
        { Type: JTokenType.String } => new FsmVariable<string>((string)value!),
        { Type: JTokenType.Boolean } => new FsmVariable<bool>((bool)value),
        { Type: JTokenType.Null } => new FsmVariable<Node?>(null),
        JArray and [{ } x, { } y, { } z] => new FsmVariable<Vector3>(new((float)x, (float)y, (float)z)),
        JArray and [{ } x, { } y, { } z, { } w] => new FsmVariable<Quaternion>(new((float)x, (float)y, (float)z, (float)w)),
        _ => throw new JsonException($"The variable '{name}' is of no known kind."),
    };

    sealed class VariableConverter(FsmGraph graph) : JsonConverter
    {
        public override bool CanConvert(Type type) => type.IsSubclassOf(typeof(FsmVariable));

        public override object? ReadJson(JsonReader reader, Type type, object? existingValue, JsonSerializer serializer)
        {
            var kind = type.GetGenericArguments()[0];
            if (reader.Value is not (string and ['$', .. var name]))
                return type.GetConstructors()[0].Invoke([serializer.Deserialize(reader, kind)]);

            return graph.Variables.GetValueOrDefault(name) is { } variable && variable.GetType() == type
                ? variable
                : throw new JsonException($"There is no {kind.Name} variable '{name}'.");
        }

        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
            throw new NotSupportedException("Graphs are written by hand.");
    }
}
