/*
 * Grants a gem pack without payment and records when it can be taken again.
 */
using Gorvash.Economy;

namespace Gorvash.Server;

/// Gem packs cost nothing but patience.
sealed class TakeGemPack() : PlayerCommand(Wire.TakeGemPack.Path)
{
    public override void Run(Call call, Player player)
    {
        if (call.Content.Model.inApps.Find(call.Parameters.Text(Wire.TakeGemPack.Pack)) is not { resource1: { } given } pack)
            throw new Refusal(OffersErrorCodes.ID_NOT_FOUND, "there is no such pack");

        // A pack that was never taken reads as 0, so it is available.
        if (call.Now < player.Data.GemPacks.GetValueOrDefault(pack.id))
            throw new Refusal(OffersErrorCodes.ALREADY_PURCHASED, "that pack has not come back yet");

        // Counts from midnight: taken at any hour of day 100 with every_days at 3, it returns as
        // day 103 begins.
        player.Data.GemPacks[pack.id] = (call.Today + Math.Max(1, pack.every_days)) * Call.SecondsADay;
        call.Reply[Wire.Prizes] = call.Grant(player, Prize.Resource(given, pack.amount1));
    }
}
