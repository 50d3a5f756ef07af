/*
 * Handles the call that evolves a character. It finds the character, its kind and the next kind,
 * and checks the level; each of these steps can refuse the call before anything is paid. Then it
 * takes the resources and the items, and changes the template last.
 */
using Gorvash.Server;

namespace Gorvash.Shell;

/// <summary>Turns a character of the highest level into its next kind. That costs resources, and items from the bag.</summary>
sealed class EvolveCharacter() : PlayerCommand(Wire.EvolveCharacter.Path)
{
    public override void Run(Call call, Server.Player player)
    {
        var characters = call.Content.Model.characters;
        var id = call.Parameters.Text(Wire.EvolveCharacter.Id);
        var character = player.Data.Characters.Values.FirstOrDefault(character => character.Id == id)
            ?? throw new Refusal(ErrorCodes.CharacterInvalidInstanceId, "the player has no such character");
        if (characters.Find(character.TemplateId) is not { } kind)
            throw new Refusal(ErrorCodes.CharacterInvalidTemplateId, "the game data no longer has such characters");
        if (characters.Find(kind.evolution_target) is not { } next)
            throw new Refusal(ErrorCodes.CharacterMaxRarityReached, "nothing comes after that kind");
        if (character.Level < kind.max_level) throw new Refusal(ErrorCodes.CharacterMaxLevelNeeded, "the character has yet to grow");

        // `Zip` pairs each resource with the amount at the same index and stops at the shorter
        // list. Without resources, nothing is paid.
        foreach (var (resource, amount) in (kind.evolution_resources ?? []).Zip(kind.EvolutionAmount))
            player.Account.Pay(resource, amount, ErrorCodes.CharacterNoResources);

        var belongings = new Belongings(call, player);
        var bag = belongings.Inventory(Wire.Inventories.Bag);
        foreach (var item in belongings.Take(kind.EvolutionItems.Zip(kind.EvolutionQuantity), bag, times: 1))
            if (item.Quantity == 0) belongings.Destroy(item, bag);

        // The id and the level stay as they are, so the reply carries the same id as the request.
        character.TemplateId = next.id;
        call.Reply[Wire.EvolveCharacter.Id] = id;
    }
}
