namespace Gorvash.Server;

/// The upkeep has done the work; this only tells where the player stands.
sealed class RefreshSeasonPass() : PlayerCommand(Wire.RefreshSeasonPass.Path)
{
    public override bool OnlyReads => true;

    public override void Run(Call call, Player player)
    {
        call.Reply.IncludeAccount();
        call.Reply.Include(Wire.Tables.SeasonPass, Wire.Tables.QuestGroups, Wire.Tables.Quests);
    }
}
