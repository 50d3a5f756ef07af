/*
 * Unlocks the hero in the player's existing record; RecordOf refuses without one.
 */
namespace Gorvash.Server;

sealed class HeroPrize() : PrizeKind(Prize.HeroType, GachaType.CHARACTERS)
{
    public override void Give(Call call, Player player, Prize prize) => RecordOf(prize, player.Data.Heroes).Unlocked = true;
}
