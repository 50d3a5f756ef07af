using System.Collections.Frozen;

namespace Gorvash.Economy;

/// The names of the codes that a server can send, for reports.
public static class ErrorCodesInverse
{
    static readonly FrozenDictionary<int, string> Names = typeof(ErrorCodes).GetFields()
        .Where(field => field.Name is not (nameof(ErrorCodes.NotImplemented) or nameof(ErrorCodes.ProxyError)))
        .ToFrozenDictionary(field => (int)field.GetRawConstantValue()!, field => field.Name);

    public static string GetStringFromCode(int code, string defaultString) => Names.GetValueOrDefault(code, defaultString);
}
