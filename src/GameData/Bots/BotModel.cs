using Gorvash.Sim;

namespace Gorvash.GameData;

/// The bot of one player slot. Every client of a match must have the same ones.
public sealed record BotModel(int Slot, string Name, HeroLoadout Hero)
{
    public ePathfindingType PathfindingType { get; init; }
    public eDefinitiveTechniqueStrategy DefinitiveTechniqueStrategy { get; init; }
    public eShoppingStrategy ShoppingStrategy { get; init; }
    public eTargetMovementStrategy TargetMovementStrategy { get; init; }
    public IReadOnlyList<string> BannedRelics { get; init; } = [];
    public IReadOnlyList<string> PrioritizedRelics { get; init; } = [];

    /// The path of its blackboard's values among the static assets.
    public string? Temper { get; init; }

    public string CharacterDataId => CharacterConstants.GetPlayerId(Slot);

    public string ID => CharacterBotCreatorHelper.BOT_PREFIX + CharacterDataId;
}
