namespace Gorvash.Workshop.Shell;

/// Gives a character those of its inventories that are in the warehouse by now.
sealed class CharacterFactory(IGameStaticModel staticModel, IWarehouse<Inventory> inventories)
{
    public Character Create(CharacterStaticModel template, CharacterDynamicModel data)
    {
        var own = new OrderedDictionary<string, Inventory>();
        foreach (var id in data.Inventories ?? [])
            if (inventories.Find(id) is { } inventory) own[inventory.TemplateId] = inventory;

        return new Character(template, data, staticModel.GetLeveling(), own);
    }
}
