using Gorvash.Economy;

namespace Gorvash.Server;

/// The upkeep does the dealing. The table is sent even where it had nothing to do.
sealed class RefreshOffers() : PlayerCommand(Wire.RefreshOffers.Path)
{
    public override bool OnlyReads => true;

    public override void Run(Call call, Player player) => call.Reply.Include([Wire.Tables.Offers]);
}
