/*
 * Builds a controller for the heroes of the game data by joining static data, the player's
 * records, a token entity and a skill tree, and then answers lookups from that list. `Initialize`
 * takes the entities from `TokenEntitySystem`, so that system must be initialized first. The
 * controllers read the records live, so a server reply needs no rebuild. The installer below
 * registers the services as single instances, which makes them share these controllers.
 */
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>All heroes of the game data, unlocked or not, in the game data's order. The list is empty until the game has started.</summary>
public sealed class GorvashCharacterSystem(
    GorvashGameStaticModel game,
    GorvashGameDynamicModel records,
    TokenEntitySystem tokenEntities,
    SkillTreeService skillTrees) : IGameService
{
    List<GorvashCharacterController> _heroes = [];

    public GameFeature Feature => GameFeature.Heroes;

    /// <summary>
    /// Replaces the whole list, so a repeated start doesn't duplicate heroes. `OfType` drops the
    /// nulls of heroes that couldn't be created.
    /// </summary>
    public void Initialize() => _heroes = [.. game.gorvashCharacters.Keys.Select(CreateCharacter).OfType<GorvashCharacterController>()];

    public IReadOnlyList<GorvashCharacterController> GetCharacters() => _heroes;

    public GorvashCharacterController? FindCharacterById(string? id) => _heroes.Find(hero => hero.Id == id);

    public GorvashCharacterController? FindCharacterByTokenEntityId(string? id) => _heroes.Find(hero => hero.TokenId == id);

    public void Dispose() => _heroes = [];

    GorvashCharacterController? CreateCharacter(string id)
    {
        var hero = game.FindCharacterStaticModelById(id)!;
        // Level and tokens come from the entity, so a hero without one is logged and left out,
        // while the others still load.
        if (tokenEntities.Get(hero.TokenEntityId) is not { } tokenEntity)
        {
            Log.Error("#CHARACTER FACTORY# Couldn't find token entity with id " + hero.TokenEntityId);
            return null;
        }

        // The level is passed as a function because it can rise later; a plain number would freeze
        // the node checks at the level of the start.
        var skillTree = skillTrees.CreateSkillTreeController(hero.SkillTreeID, () => tokenEntity.Level);
        return new GorvashCharacterController(new GorvashCharacterModel(hero, records), tokenEntity, skillTree, game);
    }
}

sealed class CharacterInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<TokenEntitySystem>().AsSelf().As<IGameService>().SingleInstance();
        builder.RegisterType<SkillTreeService>().SingleInstance();
        builder.RegisterType<GorvashCharacterSystem>().AsSelf().As<IGameService>().SingleInstance();
        builder.RegisterType<GorvashCharactersEventsEmitter>().AsSelf().As<IGameService>().SingleInstance();
        builder.RegisterType<CharacterSelectedService>().SingleInstance();
        builder.RegisterType<CharacterUseCases>().SingleInstance();
        builder.RegisterType<HeroRoadsSystem>().SingleInstance();
    }
}
