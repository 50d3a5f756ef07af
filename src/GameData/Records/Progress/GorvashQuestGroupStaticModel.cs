namespace Gorvash.GameData;

/// A quest group of this game.
public sealed class GorvashQuestGroupStaticModel : QuestGroupStaticModel
{
    public string? type;
}
