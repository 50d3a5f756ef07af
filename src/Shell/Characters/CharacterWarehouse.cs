/*
 * Counts a character as resolved if it names no evolution target, or once `Find` returns that
 * target.
 */
namespace Gorvash.Workshop.Shell;

sealed class CharacterWarehouse : DataWarehouse<Character>
{
    public override bool ResolveReferences(Character character) => string.IsNullOrEmpty(character.Template.evolution_target)
        || (character.EvolutionTarget = Find(character.Template.evolution_target)) is not null;
}
