using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.Shelf;

/// <summary>Calls that a developer wants to look at later. Nothing fills it by itself.</summary>
sealed class ServerCallDebugModel
{
    public static ServerCallDebugModel Instance => field ??= new();

    public List<ServerCallDebugEntry> Calls { get; } = [];

    public void Clear() => Calls.Clear();
}

sealed record ServerCallDebugEntry(string Url = "", string Route = "", float Time = 0, string Call = "")
{
    public const int Unknown = -99;

    public int ResponseCode { get; set; } = Unknown;

    public int ResultCode { get; private set; } = Unknown;

    public int ErrorCode { get; private set; } = Unknown;

    /// <summary>The server's reply. Setting it also updates `ResultCode` and `ErrorCode`.</summary>
    public string Response
    {
        get;
        set
        {
            field = value;
            ReadCodes(value);
        }
    } = "";

    void ReadCodes(string text)
    {
        try
        {
            if (JToken.Parse(text) is not JObject reply) return;
            ResultCode = (int?)reply[Wire.Result] ?? ResultCode;
            ErrorCode = (int?)reply[Wire.ErrorCode] ?? ErrorCode;
        }
        catch (Exception error) when (error is JsonException or FormatException or ArgumentException or OverflowException)
        {
            // The text itself isn't logged, because it could contain a session.
            Log.Warn($"Unable to deserialize server reply:\n({text.Length} characters)\nException: {error.GetType().Name}");
        }
    }
}
