namespace Gorvash.GameData;

/// A quest of this game.
public sealed class GorvashQuestStaticModel : QuestStaticModel;
