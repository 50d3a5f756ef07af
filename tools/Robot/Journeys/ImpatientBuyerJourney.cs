using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Lockstep;
using Gorvash.MatchView;
using Gorvash.Sim;

namespace Gorvash.Robot;

/// <summary>
/// In each relic shop, the line is cut and nothing seems to happen, so the player presses the same card again and again. Once the line is
/// back, the player must have bought the chosen relic once, and no other.
/// </summary>
sealed class ImpatientBuyerJourney() : SoloJourney("impatient-buyer")
{
    static readonly Key[] CardKeys = [Key.D1, Key.D2, Key.D3];

    public override bool HasMishaps => true;

    protected override async Task Walk(Player player)
    {
        var purchases = 0;
        await player.Press("Play");
        await player.MeetMatch(60);
        while (player.IsFighting)
        {
            if (player.Screen == "RelicShop") purchases += await Buy(player);
            else await player.FightAMoment();
        }

        player.Hands.LetGo();
        player.Expect(purchases > 0, "a shop in which there was something to buy");
    }

    static async Task<int> Buy(Player player)
    {
        player.Hands.LetGo();
        await player.Wait(1.5f);
        var menu = player.Machine.Tree.Running<GameplayShopMenu>()[0];
        if (menu.Model.relicCards.FirstOrDefault(card => card.isAffordable) is not { } wanted) return await Leave(player, 0);

        var before = RelicsOf(player);
        player.Machine.Cable.IsCut = true;
        for (var press = 0; press < 3; press++)
        {
            await player.Hit(CardKeys[wanted.shopIndex]);
            await player.Wait(2.2f);
        }
        player.Machine.Cable.IsCut = false;
        await player.Wait(4);

        var bought = RelicsOf(player).Except(before).ToList();
        player.Expect(bought.Count == 1 && bought[0].Id == wanted.id, $"{wanted.id} alone to be bought, not {string.Join(", ", bought)}");
        return await Leave(player, 1);
    }

    static async Task<int> Leave(Player player, int purchases)
    {
        await player.Hit(Key.Enter);
        while (player.IsFighting && player.Screen == "RelicShop") await player.Wait(.5f);
        return purchases;
    }

    static List<(string Id, int Level)> RelicsOf(Player player)
    {
        var runner = player.Machine.Client.Resolve<SimulationRunner>();
        var frame = runner.Game.Verified;
        var inventory = frame.Get<Inventory>(PlayerLink.HeroOf(frame, runner.Game.LocalPlayers[0]));
        var relics = new List<(string, int)>();
        foreach (var entity in inventory.GetRelics(frame))
        {
            var relic = frame.Get<Relic>(entity);
            relics.Add(($"{relic.RelicDataId}", relic.Level));
        }
        return relics;
    }
}
