/*
 * Unlocks the skin in the player's existing record; RecordOf refuses without one.
 */
namespace Gorvash.Server;

sealed class SkinPrize() : PrizeKind(Prize.SkinType, GachaType.SKINS)
{
    public override void Give(Call call, Player player, Prize prize) => RecordOf(prize, player.Data.Skins).IsUnlocked = true;
}
