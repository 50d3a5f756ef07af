/*
 * Carries out the clan calls on the server. The sealed `Run` of `ClanCommand` creates a `Clans`
 * for the call and lets the command do its work, then adds the clans and the account to the reply.
 * A command checks the request first and throws a `Refusal` with an error code if a rule is
 * broken, which skips the steps after it. `Admit`, `Release` and `Save` of `Clans` make the
 * changes.
 */
using Gorvash.Server;

namespace Gorvash.Shell;

/// <summary>Every reply brings the account too: that is how a player learns of having been expelled.</summary>
abstract class ClanCommand(string path) : PlayerCommand(path)
{
    public sealed override void Run(Call call, Server.Player player)
    {
        // Replaced on each call, so a command that returns an empty array also clears the clans
        // that an earlier one had put in view.
        player.Data.ShellNotes.ClansInView = Run(call, player, new Clans(call));
        call.Reply.Include(Wire.ShellTables.Clans);
        call.Reply.IncludeAccount();
    }

    /// <summary>Returns the clans that the reply describes, beside the player's own.</summary>
    protected abstract string[] Run(Call call, Server.Player player, Clans clans);

    protected static Dictionary<string, string> VisualsOf(Call call) => call.Parameters.TextsByName(Wire.Clans.Visuals, most: 16);

    /// <summary>
    /// Compares the clan the client means with the one the player is in now. A request to leave
    /// clan A, made on old data, therefore can't take the player out of clan B.
    /// </summary>
    protected static ClanDynamicModel CheckIsNamed(Call call, ClanDynamicModel own) => own.Id == call.Parameters.Text(Wire.Clans.Id)
        ? own
        : throw new Refusal(ErrorCodes.ClanNotInClan, "the player is in another clan");
}

sealed class CreateClan() : ClanCommand(Wire.Clans.Create)
{
    protected override string[] Run(Call call, Server.Player player, Clans clans)
    {
        var rules = clans.Rules;
        var name = call.Parameters.OptionalText(Wire.Clans.Name);
        var id = call.Parameters.Key(Wire.Clans.Id);
        // The client makes up the id, so it has to carry the player's own and be unused. The
        // underscore after the player's id matters: without it, player 12 could use an id that
        // begins with `CLAN_123`.
        if (!id.StartsWith($"CLAN_{player.Id}_", StringComparison.Ordinal) || clans.Find(id) is not null)
            throw Refusal.BadParameter(Wire.Clans.Id, "a new id that names its founder");

        clans.CheckIsFree(player);
        if (!ClanDynamicModel.IsValidName(name)) throw new Refusal(ErrorCodes.ClanCreateInvalidName, "no clan can have that name");
        if (clans.IsNameTaken(name)) throw new Refusal(ErrorCodes.ClanCreateNameAlreadyUsed, "another clan has that name");
        if (player.Data.MainCharacter.Level < rules.clan_creation_min_level)
            throw new Refusal(ErrorCodes.ClanCreateNotEnoughLevel, "the player's level is too low");
        // Paid after the checks of name and level, so that a refusal by these costs nothing.
        // Without a resource in the rules, a clan is free.
        if (rules.clan_creation_resource is { Length: > 0 } resource)
            player.Account.Pay(resource, rules.clan_creation_resource_amount, ErrorCodes.ClanCreateNotEnoughResources);

        // The founder enters through `Admit`, just as a later member does. `MaxMembers` is copied
        // from the rules, and `JoinClan` goes by this copy.
        clans.Admit(player, new ClanDynamicModel
        {
            Id = id,
            Name = name,
            Description = call.Parameters.OptionalText(Wire.Clans.Description, ClanDynamicModel.LongestDescription),
            Visuals = VisualsOf(call),
            LeaderId = player.Id,
            MaxMembers = rules.clan_max_members,
            CountryCode = player.Account.Country,
        });
        // The new clan is now the player's own, which the reply describes anyway.
        return [];
    }
}

sealed class JoinClan() : ClanCommand(Wire.Clans.Join)
{
    protected override string[] Run(Call call, Server.Player player, Clans clans)
    {
        clans.CheckIsFree(player);
        if (clans.MustWait(player.Account))
            throw new Refusal(ErrorCodes.ClanUserMustWaitAfterJoinOrBeExpelled, "the player has only just left a clan");

        var clan = clans.Get(call.Parameters.Text(Wire.Clans.Id));
        // Tested before `Admit`: with a limit of 30, the thirtieth member gets in and the next one
        // is refused.
        if (clan.Members.Count >= clan.MaxMembers) throw new Refusal(ErrorCodes.ClanJoinMemberLimitReached, "the clan is full");

        clans.Admit(player, clan);
        return [];
    }
}

sealed class LeaveClan() : ClanCommand(Wire.Clans.Leave)
{
    protected override string[] Run(Call call, Server.Player player, Clans clans)
    {
        var clan = CheckIsNamed(call, clans.Of(player));
        clans.Release(player, clan);
        // The client counts the wait before the next clan from this date.
        player.Account.ClanLeaveDate = call.Now;
        // The clan is no longer the player's own, so it must be named here for the reply to
        // describe it.
        return [clan.Id];
    }
}

sealed class KickFromClan() : ClanCommand(Wire.Clans.Kick)
{
    protected override string[] Run(Call call, Server.Player player, Clans clans)
    {
        var clan = CheckIsNamed(call, clans.LedBy(player));
        var id = call.Parameters.Text(Wire.Clans.Member);
        // Leaders can't expel themselves; for them there is `LeaveClan`. An id that isn't in the
        // clan gets the same error.
        if (id == player.Id || !clan.Members.ContainsKey(id)) throw new Refusal(ErrorCodes.ClanNotInClan, "that is no other member");

        var member = call.Players.Get(id);
        clans.Release(member, clan);
        // Set on the expelled member's account, not on the caller's. It is a date apart from that
        // of leaving, because the rules give the two different waits.
        member.Account.ClanExpelDate = call.Now;
        return [];
    }
}

sealed class FindClans() : ClanCommand(Wire.Clans.Find)
{
    protected override string[] Run(Call call, Server.Player player, Clans clans)
    {
        var found = clans.Named(call.Parameters.OptionalText(Wire.Clans.FuzzyName));
        // The ids go into the reply as the search result, and are returned as well so that the
        // reply describes these clans. The client drops an id that comes without its clan.
        call.Reply[Wire.Clans.Found] = found;
        return found;
    }
}

/// <summary>The newest clans that have room.</summary>
sealed class SuggestClans() : ClanCommand(Wire.Clans.FindSuggestions)
{
    protected override string[] Run(Call call, Server.Player player, Clans clans)
    {
        // `is var clan` matches whatever `Get` returns and merely names it for the comparison.
        // `FindAll` keeps the order that `Named` gives.
        var found = Array.FindAll(clans.Named(""), id => clans.Get(id) is var clan && clan.Members.Count < clan.MaxMembers);
        call.Reply[Wire.Clans.Found] = found;
        return found;
    }
}

sealed class GetClanInfo() : ClanCommand(Wire.Clans.GetInfo)
{
    protected override string[] Run(Call call, Server.Player player, Clans clans) => [clans.Get(call.Parameters.Text(Wire.Clans.Id)).Id];
}

sealed class UpdateClanDetails() : ClanCommand(Wire.Clans.UpdateDetails)
{
    protected override string[] Run(Call call, Server.Player player, Clans clans)
    {
        var clan = clans.LedBy(player);
        var description = call.Parameters.OptionalText(Wire.Clans.Description, ClanDynamicModel.LongestDescription);
        // A missing or empty description keeps the old one. Visuals are replaced as a whole
        // whenever they are sent, so an empty set clears them.
        if (description != "") clan.Description = description;
        if (call.Parameters.Has(Wire.Clans.Visuals)) clan.Visuals = VisualsOf(call);
        // The record was changed directly here, without `Admit` or `Release`, so it has to be
        // saved explicitly.
        clans.Save(clan);
        return [];
    }
}
