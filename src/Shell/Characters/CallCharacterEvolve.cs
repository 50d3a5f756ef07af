/*
 * Asks the server to evolve the character with the given id at the given time, and receives an id
 * and a message.
 */
using Newtonsoft.Json;

namespace Gorvash.Workshop.Shell;

sealed class CallCharacterEvolve(CallContext context) : CallSessionBinded(context, Wire.EvolveCharacter.Path)
{
    public int Time { set => AddParameter(Wire.Time, $"{value}"); }

    public string Id { set => AddParameter(Wire.EvolveCharacter.Id, value); }

    [JsonProperty(Wire.EvolveCharacter.Id)] public string? EvolvedId { get; set; }

    [JsonProperty("message")] public string Message { get; set; } = "";
}
