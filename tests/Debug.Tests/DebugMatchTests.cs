/*
 * Checks how DebugSimStarterService.SetUp turns room properties into a match: the number of bots,
 * the rules on commands, and how bad values are tolerated. DebugRoomProperties.Write produces the
 * raw values that the room is then read from.
 */
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.Debug.Tests;

public sealed class DebugMatchTests
{
    static readonly GorvashGameStaticModel Game = MatchContent.BuiltIn.Data;
    static readonly CharacterData Diz = new(
        "HERO_DIZ", CharacterLevelSelected: 1, CharacterSkinIndexSelected: 0, CharacterSkillsUnlocked: "");

    /// <summary>
    /// The bots fit 4 minus the larger of the two player counts: 3 counted and 2 at the start give
    /// 1 bot, so that match has 3 players. Without filling there are none.
    /// </summary>
    [Theory]
    [InlineData(true, 1, 1, 3)]
    [InlineData(true, 1, 3, 1)]
    [InlineData(true, 1, 4, 0)]
    [InlineData(true, 3, 2, 1)]
    [InlineData(false, 1, 2, 0)]
    public void Bots_never_overfill_the_match(bool fills, int playersCounted, int playersAtStart, int bots)
    {
        var room = new DebugRoomProperties(DebugRoomProperties.Write(fills, elo: 0, playersCounted, [Diz, Diz, Diz]));

        var context = DebugSimStarterService.SetUp(Game, room, playersAtStart);

        Assert.Equal((playersAtStart + bots, bots), (context.PlayerCount, ((MatchRules)context.Rules).Config.BotsAmount));
    }

    [Fact]
    public void The_gate_is_as_strict_as_in_any_match()
    {
        var room = new DebugRoomProperties(DebugRoomProperties.Write(true, elo: 0, players: 1, [Diz, Diz, Diz]));
        using var session = new LocalSession(DebugSimStarterService.SetUp(Game, room, players: 1), [0]);

        // Being a debug match does not loosen the gate: the command is still refused, with a
        // reason that mentions "competitive".
        Assert.Contains("competitive", CommandGate.Refusal(session.Verified, 0, new Inventory_AddOrUpgradeRelic()));
    }

    [Fact]
    public void A_room_full_of_nonsense_still_gives_a_match()
    {
        // Combines an unknown hero, negative numbers, empty skill names and a level of 999; below,
        // one level is replaced by a word. The match must still have 1 + 3 participants, and
        // nothing from warnings upwards may be logged.
        CharacterData[] bots = [new("HERO_NOBODY", -3, -1, ",,"), Diz with { CharacterLevelSelected = 999 }, Diz];
        var values = DebugRoomProperties.Write(true, elo: -7, players: 1, bots);
        values["BOT_2_LEVEL"] = "high";
        using var log = Log.Capture(LogLevel.Warn);

        Assert.Equal(4, DebugSimStarterService.SetUp(Game, new DebugRoomProperties(values), players: 1).PlayerCount);
        Assert.Empty(log.Problems);
    }

    [Fact]
    public void A_hero_keeps_the_skills_that_exist_and_the_nearest_skin()
    {
        var skins = Game.gorvashCharacters.Find("HERO_DIZ")!.skins!;

        // The skill list is split at commas, trimmed and kept in order; the empty and the unknown
        // names drop out.
        var hero =
            (Diz with { CharacterSkinIndexSelected = 99, CharacterSkillsUnlocked = "TALENT_WICK,,nonsense, TALENT_EDGE" }).ToLoadout(Game);

        Assert.Equal(["TALENT_WICK", "TALENT_EDGE"], hero.SkillIds);
        // A skin index beyond the list gives the last skin, a negative one the first.
        Assert.Equal((skins[^1], skins[0]), (hero.SkinId, (Diz with { CharacterSkinIndexSelected = -1 }).ToLoadout(Game).SkinId));
    }
}
