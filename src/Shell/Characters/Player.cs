/*
 * Pairs a player's record with the characters it owns, which the warehouse finds by id.
 */
namespace Gorvash.Shell;

sealed class Player(PlayerDynamicModel data)
{
    public PlayerDynamicModel Data => data;

    /// <summary>Set by the warehouse.</summary>
    public IReadOnlyList<Character> OwnedCharacters { get; internal set; } = [];
}

sealed class PlayerWarehouse(IWarehouse<Character> characters) : DataWarehouse<Player>
{
    public override bool ResolveReferences(Player player)
    {
        var ids = player.Data.OwnedCharactersId ?? [];
        player.OwnedCharacters = [.. ids.Select(id => characters.Find(id)).OfType<Character>()];
        // Unknown ids are left out, and the result is then false: two found of three. A null list
        // counts as complete.
        return player.OwnedCharacters.Count == ids.Length;
    }
}
