/*
 * Joins the player's season record with its rules, track and points, and refuses the command when
 * the record's id matches no season.
 */
namespace Gorvash.Server;

/// The season that a player is in, for the length of one command.
sealed record PlayerSeason(GameSeasonPassEventStaticModel Rules, SeasonTrack Track, SeasonPassEventDynamicModel Record, int Points)
{
    public static readonly string PointsId = eResource.GORVASH_POINTS.ToStaticId();

    public static PlayerSeason Of(Call call, Player player)
    {
        var record = player.Data.SeasonPass;
        var rules = call.Content.Model.GetSeasonPass(record.Id)
            ?? throw new Refusal(SeasonPassErrorCodes.NOT_SEASON_PASS_ACTIVE, "no season is running");
        // Points is a number copied here, so a later payment or grant does not change it.
        return new(rules, new SeasonTrack(rules, call.Content.Model), record, player.Account.Resources.GetValueOrDefault(PointsId));
    }
}
