using Newtonsoft.Json;

namespace Gorvash.Shell;

/// <summary>The player's records in the shell: the general ones, and the clans that replies have described.</summary>
sealed class ShellDynamicModel : GameDynamicModel
{
    [JsonProperty(Wire.ShellTables.Clans), JsonConverter(typeof(MergeByIdConverter))]
    public OrderedDictionary<string, ClanDynamicModel> Clans { get; } = [];
}
