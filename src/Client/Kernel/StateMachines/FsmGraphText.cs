/*
 * Parses a graph's JSON into records, and supplies the serializer that fills its actions. `Parse`
 * leaves variables and actions as JSON objects, since their types depend on the values and on each
 * action's "do". `ReaderWith` needs the graph's own dictionary of variables, so that "$name" gives
 * the very object that the graph holds.
 */
using System.Numerics;
using Gorvash.Engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.Client.Kernel;

/// <summary>The content of a graph's JSON file. content/graphs/README.md describes the format.</summary>
sealed record FsmGraphText(
    [property: JsonRequired] string Start,
    [property: JsonRequired] Dictionary<string, FsmStateText> States,
    JObject? Variables,
    Dictionary<string, string>? On)
{
    /// <summary>
    /// Unknown names are errors in actions too, so "do" must be removed before an action is
    /// populated.
    /// </summary>
    static readonly JsonSerializerSettings Strict = new() { MissingMemberHandling = MissingMemberHandling.Error };

    public static FsmGraphText Parse(string text) =>
        JsonConvert.DeserializeObject<FsmGraphText>(text, Strict) ?? throw new JsonException("It is empty.");

    /// <summary>Returns a serializer that reads the members of actions. In these, "$name" refers to one of the variables.</summary>
    public static JsonSerializer ReaderWith(Dictionary<string, FsmVariable> variables)
    {
        var reader = JsonSerializer.CreateDefault(Strict);
        reader.Converters.Add(new VariableConverter(variables));
        return reader;
    }

    /// <summary>
    /// Creates new variables on every call, so the checker's are separate from those of the running
    /// graph.
    /// </summary>
    public Dictionary<string, FsmVariable> ReadVariables() =>
        (Variables ?? []).Properties().ToDictionary(variable => variable.Name, variable => Variable(variable.Name, variable.Value));

    /// <summary>
    /// The way a value is written decides its type: `2` gives an int, `2.0` a float, `[0, 1, 0]` a
    /// `Vector3`, and null a `Node` variable.
    /// </summary>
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

    sealed class VariableConverter(Dictionary<string, FsmVariable> variables) : JsonConverter
    {
        public override bool CanConvert(Type type) => type.IsSubclassOf(typeof(FsmVariable));

        public override object? ReadJson(JsonReader reader, Type type, object? existingValue, JsonSerializer serializer)
        {
            // A plain value gets a variable of its own, while "$speed" gives the shared variable
            // `speed`. That one must have the member's exact type: an int variable doesn't fit a
            // float member, though a plain `2` does.
            var kind = type.GetGenericArguments()[0];
            if (reader.Value is not (string and ['$', .. var name]))
                return type.GetConstructors()[0].Invoke([serializer.Deserialize(reader, kind)]);

            return variables.GetValueOrDefault(name) is { } variable && variable.GetType() == type
                ? variable
                : throw new JsonException($"There is no {kind.Name} variable '{name}'.");
        }

        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
            throw new NotSupportedException("Graphs are written by hand.");
    }
}

/// <summary>
/// Left-out lists are null here, and the code that reads them treats them as empty.
/// </summary>
sealed record FsmStateText(JObject[]? Actions, Dictionary<string, string>? On, string? Stage);
