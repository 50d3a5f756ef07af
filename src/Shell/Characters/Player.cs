namespace Gorvash.Shell;

sealed class Player(PlayerDynamicModel data)
{
    public PlayerDynamicModel Data => data;

    /// Set by the warehouse.
    public IReadOnlyList<Character> OwnedCharacters { get; internal set; } = [];
}

sealed class PlayerWarehouse(IWarehouse<Character> characters) : DataWarehouse<Player>
{
    public override bool ResolveReferences(Player player)
    {
        var ids = player.Data.OwnedCharactersId ?? [];
        player.OwnedCharacters = [.. ids.Select(id => characters.Find(id)).OfType<Character>()];
        return player.OwnedCharacters.Count == ids.Length;
    }
}
