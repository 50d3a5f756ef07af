/*
 * Runs a one-node bot tree in a shooting range and collects the sticker events it raises, first
 * with nobody near and then with a hero two units away, inside the detection range of 10. The
 * assets, the watch and the agent's start have to be in place before the first update.
 */
namespace Gorvash.Sim.Tests;

public class BotStickerTests
{
    const string Tree = """
        [{ "$type": "BTRoot", "Path": "Tree", "Node": {
            "$type": "BTSequence",
            "Services": [{ "$type": "CheckSendSticker", "sendStickerChance": 1 }],
            "Children": [{ "$type": "SetReadyIfNeeded" }] } }]
        """;

    [Fact]
    public void To_a_hero_who_is_near_it_sends_every_sticker_there_is()
    {
        using var range = new ShootingRange();
        range.Match.StaticAssets.AddRange(MatchRules.Assets.Deserialize(Tree));
        range.Match.DynamicAssets.Add(new StickersData { Path = StickersData.PATH, MaxStickerIndex = 3 });
        var bot = range.Hero(0, 0, (EStatType.AutoAttackDetectionRange, 10));
        range.Watch(bot, "Resources/DB/Detection/Fighters");
        range.Frame.GetOrAdd<BTAgent>(bot).Start(range.Frame, AssetRef<BTRoot>.Static("Tree"));
        void Think()
        {
            for (var i = 0; i < 100; i++) range.Frame.Get<BTAgent>(bot).Update(range.Frame, bot);
        }

        Think();
        Assert.Empty(range.Match.EventsOf<EventStickerSend>());

        range.Hero(2, 0);
        Think();
        // The highest index counts too, so 3 allows four stickers. Distinct and Order drop repeats
        // and sequence.
        Assert.Equal([0, 1, 2, 3], range.Match.EventsOf<EventStickerSend>().Select(sent => sent.stickerIndex).Distinct().Order());
    }
}
