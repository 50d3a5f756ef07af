/*
 * Changes who belongs to a clan: founding, joining, leaving and expelling. Each command tests its
 * conditions before it calls `Admit` or `Release`, which update the clan and the account together.
 * Leaving and being expelled set different dates on the account, and `MustWait` reads both when
 * the player next tries to join.
 */
namespace Gorvash.Server;

sealed class CreateClan() : ClanCommand(Wire.Clans.Create)
{
    protected override string[] Run(Call call, Player player, Clans clans)
    {
        var rules = clans.Rules;
        var name = call.Parameters.OptionalText(Wire.Clans.Name);
        var id = call.Parameters.Key(Wire.Clans.Id);
        // The caller chooses the id, so it must carry their own: player "p7" may send "CLAN_p7_1".
        // A used id is refused because `Save` would overwrite the data of that clan.
        if (!id.StartsWith($"CLAN_{player.Id}_", StringComparison.Ordinal) || clans.Find(id) is not null)
            throw Refusal.BadParameter(Wire.Clans.Id, "a new id that names its founder");

        clans.CheckIsFree(player);
        if (!ClanDynamicModel.IsValidName(name)) throw new Refusal(ErrorCodes.ClanCreateInvalidName, "no clan can have that name");
        if (clans.IsNameTaken(name)) throw new Refusal(ErrorCodes.ClanCreateNameAlreadyUsed, "another clan has that name");
        if (player.Data.MainCharacter.Level < rules.clan_creation_min_level)
            throw new Refusal(ErrorCodes.ClanCreateNotEnoughLevel, "the player's level is too low");
        // Payment comes after the checks of name and level, so that a founder who fails them isn't
        // charged. If the rules name no resource, founding is free.
        if (rules.clan_creation_resource is { Length: > 0 } resource)
            player.Account.Pay(resource, rules.clan_creation_resource_amount, ErrorCodes.ClanCreateNotEnoughResources);

        // `Admit` makes the founder the first member and inserts the row. `MaxMembers` is copied
        // from the rules now, so a later change of the rules doesn't reach this clan.
        clans.Admit(player, new ClanDynamicModel
        {
            Id = id,
            Name = name,
            Description = call.Parameters.OptionalText(Wire.Clans.Description, LongestDescription),
            Visuals = VisualsOf(call),
            LeaderId = player.Id,
            MaxMembers = rules.clan_max_members,
            CountryCode = player.Account.Country,
        });
        return [];
    }
}

sealed class JoinClan() : ClanCommand(Wire.Clans.Join)
{
    protected override string[] Run(Call call, Player player, Clans clans)
    {
        clans.CheckIsFree(player);
        if (clans.MustWait(player.Account))
            throw new Refusal(ErrorCodes.ClanUserMustWaitAfterJoinOrBeExpelled, "the player has only just left a clan");

        var clan = clans.Get(call.Parameters.Text(Wire.Clans.Id));
        // `Admit` doesn't check for room. With a limit of 30, a clan of 29 takes one more and a
        // clan of 30 refuses.
        if (clan.Members.Count >= clan.MaxMembers) throw new Refusal(ErrorCodes.ClanJoinMemberLimitReached, "the clan is full");

        clans.Admit(player, clan);
        return [];
    }
}

sealed class LeaveClan() : ClanCommand(Wire.Clans.Leave)
{
    protected override string[] Run(Call call, Player player, Clans clans)
    {
        var clan = CheckIsNamed(call, clans.Of(player));
        clans.Release(player, clan);
        player.Account.ClanLeaveDate = call.Now;
        // The account no longer names this clan, so the id comes from the object. Its row is gone
        // if the player was the last member.
        return [clan.Id];
    }
}

sealed class KickFromClan() : ClanCommand(Wire.Clans.Kick)
{
    protected override string[] Run(Call call, Player player, Clans clans)
    {
        var clan = CheckIsNamed(call, clans.LedBy(player));
        var id = call.Parameters.Text(Wire.Clans.Member);
        // Leaders can't expel themselves, so the clan keeps its leader and is never emptied by
        // this command.
        if (id == player.Id || !clan.Members.ContainsKey(id)) throw new Refusal(ErrorCodes.ClanNotInClan, "that is no other member");

        var member = call.Players.Get(id);
        clans.Release(member, clan);
        // The date goes on the account of the expelled member, not on that of the leader who sent
        // the command.
        member.Account.ClanExpelDate = call.Now;
        return [];
    }
}
