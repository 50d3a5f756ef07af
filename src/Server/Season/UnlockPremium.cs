namespace Gorvash.Server;

/// Sells the premium pass, and pays the premium quests that were finished without it.
sealed class UnlockPremium() : PlayerCommand(Wire.UnlockPremium.Path)
{
    public override void Run(Call call, Player player)
    {
        var season = PlayerSeason.Of(call, player);
        if (season.Record.IsPremiumPassUnlocked)
            throw new Refusal(SeasonPassErrorCodes.PREMIUM_ALREADY_UNLOCKED, "the player has the premium pass");

        player.Account.Pay(eResource.GEMS.ToStaticId(), season.Rules.premiumCost);
        season.Record.IsPremiumPassUnlocked = true;
        call.Reply[Wire.Prizes] = new QuestBook(call, player).PayFinished().Prizes;
    }
}
