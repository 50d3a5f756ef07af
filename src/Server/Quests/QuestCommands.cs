namespace Gorvash.Server;

sealed class RefreshQuests() : PlayerCommand(Wire.RefreshQuests.Path)
{
    public override bool OnlyReads => true;

    public override void Run(Call call, Player player) => call.Reply.Include(Wire.Tables.QuestGroups, Wire.Tables.Quests);
}

sealed class ClaimQuest() : PlayerCommand(Wire.ClaimQuest.Path)
{
    public override void Run(Call call, Player player)
    {
        var groupId = call.Parameters.Text(Wire.ClaimQuest.Group);
        var id = call.Parameters.Text(Wire.ClaimQuest.Quest);
        if (player.Data.QuestGroups.GetValueOrDefault(groupId)?.Quests?.Contains(id) != true)
            throw new Refusal(ErrorCodes.QuestsNotFound, "the group has no such quest");

        var book = new QuestBook(call, player);
        book.Count();

        var quest = player.Data.Quests[id];
        if (quest.IsClaimed) throw new Refusal(ErrorCodes.QuestsAlreadyClaimed, "the quest has been paid");
        if (!quest.IsCompleted && !book.IsLeftToTheClient(quest))
            throw new Refusal(ErrorCodes.QuestsNotComplete, "the quest is not finished");
        if (!book.Pays(groupId)) throw new Refusal(ErrorCodes.QuestsUnableToClaimUnknown, "the quest needs the premium pass");

        book.Pay(quest);
    }
}
