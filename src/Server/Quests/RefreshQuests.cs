namespace Gorvash.Server;

sealed class RefreshQuests() : PlayerCommand(Wire.RefreshQuests.Path)
{
    public override bool OnlyReads => true;

    public override void Run(Call call, Player player) => call.Reply.Include(Wire.Tables.QuestGroups, Wire.Tables.Quests);
}
