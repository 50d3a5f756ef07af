using Newtonsoft.Json;
using Newtonsoft.Json.Converters;
using Newtonsoft.Json.Serialization;
using ErrorEventArgs = Newtonsoft.Json.Serialization.ErrorEventArgs;

namespace Gorvash;

/// <summary>Reads JSON files that people write. If a name in them is unknown, the exception suggests a similar one.</summary>
public static class AuthoredJson
{
    /// <exception cref="JsonException"/>
    public static T? Read<T>(string text, JsonSerializerSettings settings)
    {
        var hint = "";
        try
        {
            return JsonConvert.DeserializeObject<T>(text, new JsonSerializerSettings(settings) { Error = FindHint });
        }
        catch (JsonSerializationException error) when (hint != "")
        {
            throw new JsonSerializationException(error.Message + hint, error);
        }

        void FindHint(object? serializer, ErrorEventArgs raised)
        {
            var key = raised.ErrorContext.Path.Split('.')[^1];
            if (key.StartsWith('$') || raised.ErrorContext.OriginalObject is not { } holder) return;

            // An object that is made from its keys doesn't exist yet when one of them is unknown. What is given then is its dictionary.
            var contracts = ((JsonSerializer)serializer!).ContractResolver;
            var contract = contracts.ResolveContract(holder.GetType());
            if (contract is JsonDictionaryContract { DictionaryValueType: { } type }) contract = contracts.ResolveContract(type);

            if (contract is JsonObjectContract known && known.Properties.GetClosestMatchProperty(key) is null)
                hint = Spelling.Hint(key, known.Properties.Select(member => member.PropertyName!));
        }
    }
}

/// <summary>Reads the members of enumerations by their names.</summary>
public sealed class MemberNames : StringEnumConverter
{
    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        try
        {
            return base.ReadJson(reader, objectType, existingValue, serializer);
        }
        catch (JsonSerializationException error)
        {
            var names = Enum.GetNames(Nullable.GetUnderlyingType(objectType) ?? objectType);
            throw new JsonSerializationException(error.Message + Spelling.Hint($"{reader.Value}", names), error);
        }
    }
}
