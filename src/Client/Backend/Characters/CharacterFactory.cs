/*
 * Builds a `Character` from its template, its data, the leveling and its inventories, which must
 * be in the warehouse beforehand.
 */
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client.Backend;

interface ICharacterFactory
{
    Character Create(CharacterStaticModel template, CharacterDynamicModel data);
}

/// Gives a character those of its inventories that are in the warehouse by now.
sealed class CharacterFactory(IGameStaticModel staticModel, IWarehouse<Inventory> inventories) : ICharacterFactory
{
    public Character Create(CharacterStaticModel template, CharacterDynamicModel data)
    {
        var own = new OrderedDictionary<string, Inventory>();
        // A null list counts as empty, and unknown ids are skipped. Of two inventories with the
        // same template, the later one wins.
        foreach (var id in data.Inventories ?? [])
            if (inventories.Find(id) is { } inventory) own[inventory.TemplateId] = inventory;

        return new Character(template, data, staticModel.GetLeveling(), own);
    }
}
