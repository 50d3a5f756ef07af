/*
 * Answers searches for clans, describes one clan, and lets a leader edit their own. The searches
 * and `GetClanInfo` return the ids of the clans they found, while `UpdateClanDetails` returns
 * none.
 */
namespace Gorvash.Server;

sealed class FindClans() : ClanCommand(Wire.Clans.Find)
{
    protected override string[] Run(Call call, Player player, Clans clans)
    {
        var found = clans.Named(call.Parameters.OptionalText(Wire.Clans.FuzzyName));
        call.Reply[Wire.Clans.Found] = found;
        return found;
    }
}

/// The newest clans that have room.
sealed class SuggestClans() : ClanCommand(Wire.Clans.FindSuggestions)
{
    protected override string[] Run(Call call, Player player, Clans clans)
    {
        // The limit in `Named` applies before this filter, so full clans use up places: if 5 of
        // the 20 newest are full, 15 are suggested.
        var found = Array.FindAll(clans.Named(""), id => clans.Get(id) is var clan && clan.Members.Count < clan.MaxMembers);
        call.Reply[Wire.Clans.Found] = found;
        return found;
    }
}

sealed class GetClanInfo() : ClanCommand(Wire.Clans.GetInfo)
{
    /// <summary>
    /// `Get` serves as the check here: an unknown id is refused instead of returned.
    /// </summary>
    protected override string[] Run(Call call, Player player, Clans clans) => [clans.Get(call.Parameters.Text(Wire.Clans.Id)).Id];
}

sealed class UpdateClanDetails() : ClanCommand(Wire.Clans.UpdateDetails)
{
    protected override string[] Run(Call call, Player player, Clans clans)
    {
        var clan = clans.LedBy(player);
        var description = call.Parameters.OptionalText(Wire.Clans.Description, LongestDescription);
        // An empty description leaves the present one as it is.
        if (description != "") clan.Description = description;
        if (call.Parameters.Has(Wire.Clans.Visuals)) clan.Visuals = VisualsOf(call);
        clans.Save(clan);
        return [];
    }
}
