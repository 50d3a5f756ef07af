/*
 * Finds a player by id and replies with statistics, heroes, nick and trophies, or refuses if the
 * id is unknown.
 */
namespace Gorvash.Server;

/// Another player's profile. Of their account it tells only the name and the trophies.
sealed class InspectUser() : PlayerCommand(Wire.InspectUser.Path)
{
    public override bool OnlyReads => true;

    public override void Run(Call call, Player player)
    {
        var other = call.Players.FindById(call.Parameters.Text(Wire.InspectUser.User))
            ?? throw new Refusal(UserInspectErrorCodes.USER_DOES_NOT_EXISTS, "no player has that id");

        // The user model is filled field by field, so a new account field is not sent until it is
        // named here. Statistics of 0 are left out, so a missing one means 0.
        call.Reply[Wire.InspectUser.Inspected] = new UserInspectDynamicData
        {
            Statistics = other.Data.Statistics.Where(statistic => statistic.Value.IntValue != 0).ToDictionary(),
            GorvashCharacters = other.Data.Heroes,
            UserModel = new() { Nick = other.Account.Nick, Elo = other.Account.Elo },
        };
    }
}
