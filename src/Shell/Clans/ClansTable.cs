namespace Gorvash.Server;

/// The player's own clan, and those that they last asked about.
sealed class ClansTable() : SharedTable(Wire.ShellTables.Clans)
{
    public override object Of(Call call, Player player) => player.Data.ShellNotes.ClansInView.Append(player.Account.ClanId).Distinct()
        .Select(new Clans(call).Find)
        .OfType<ClanDynamicModel>()
        .ToDictionary(clan => clan.Id, clan => UpToDate(call, clan));

    protected override bool IsPartOf(GameContent content) => content.Shell is not null;

    static ClanDynamicModel UpToDate(Call call, ClanDynamicModel clan)
    {
        foreach (var member in clan.Members.Values)
        {
            var player = call.Players.Get(member.Id);
            member.Nick = player.Account.Nick;
            member.Elo = player.Account.Elo;
            member.Level = player.Data.MainCharacter.Level;
        }

        clan.MembersCount = clan.Members.Count;
        clan.Score = clan.Members.Values.Sum(member => member.Elo);
        return clan;
    }
}
