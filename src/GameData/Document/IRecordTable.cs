using Newtonsoft.Json.Linq;

namespace Gorvash.GameData;

/// A table of the document, whatever its records are.
public interface IRecordTable
{
    /// The table's key in the document, and the name of its file under content/gamedata.
    string Kind { get; }

    Type RecordType { get; }

    IEnumerable<string> Ids { get; }

    /// Reads the records aside and returns the step that puts them in place, so that a document is taken whole or not at all.
    Action Prepare(JToken? records);

    void Clear();
}
