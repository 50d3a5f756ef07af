namespace Gorvash.Client.Kernel;

/// The client's one way to read and write JSON. What can't be read throws a `JsonException`.
public interface IJsonSystem
{
    T? DeserializeObject<T>(string rawData);

    object? DeserializeObject(Type type, string rawData);

    /// Fills the members that the text names; objects that they already hold are filled in turn, not replaced.
    void PopulateObject(string rawData, object target);

    /// Adds the new keys, and copies what is not null into the objects that are already there.
    void PopulateDictionary<TKey, TValue>(IDictionary<TKey, TValue> existing, IEnumerable<KeyValuePair<TKey, TValue>> incoming)
        where TValue : class;

    string SerializeObject(object? data);
}
