/*
 * Checks which commands a player may send: the game mode must allow them, they must speak for the
 * sender's own slot and hero, and their texts must fit into 25 bytes. Some tests send commands
 * through a running match and look at its log, checksum or events. Others ask CommandGate.Refusal
 * directly, which returns null for an accepted command and a reason otherwise.
 */
namespace Gorvash.Sim.Tests;

public class CommandGateTests
{
    /// <summary>
    /// The entries are functions because some commands need a hero of the running match. The limit
    /// counts bytes, not characters: 13 times 'é' is only 13 characters but 26 bytes in UTF-8, one
    /// more than allowed.
    /// </summary>
    static readonly Dictionary<string, Func<ArenaMatch, Command>> Commands = new()
    {
        ["pause"] = _ => new Tutorial_PauseGame(),
        ["free relic"] = match => new Inventory_AddOrUpgradeRelic { Character = match.Hero(0), Relic = "RELIC" },
        ["foreign ready"] = _ => new Game_PlayerReady { PlayerIndex = 1 },
        ["foreign sticker"] = match => new Sticker_Send { Character = match.Hero(1) },
        ["foreign purchase"] = match => new Shop_Buy { Character = match.Hero(1) },
        ["nobody's refresh"] = _ => new Shop_Refresh { Character = new EntityRef(-7, 3) },
        ["long wave"] = _ => new Game_ForceSelectWave { Wave = new string('é', 13) },
        ["long path"] = _ => new InjectAssetCommand { Path = new string('x', 26), Data = [1], PartNumber = 1, Parts = 2 },
    };

    [Theory]
    [InlineData("pause", eGameModeType.COMPETITIVE, "competitive")]
    [InlineData("free relic", eGameModeType.COMPETITIVE, "competitive")]
    [InlineData("foreign ready", eGameModeType.COMPETITIVE, "another slot")]
    [InlineData("foreign sticker", eGameModeType.COMPETITIVE, "not the sender's")]
    [InlineData("foreign purchase", eGameModeType.TUTORIAL, "not the sender's")]
    [InlineData("nobody's refresh", eGameModeType.COMPETITIVE, "not the sender's")]
    [InlineData("long wave", eGameModeType.ONBOARDING, "25 bytes")]
    [InlineData("long path", eGameModeType.COMPETITIVE, "25 bytes")]
    public void A_refused_command_leaves_the_match_as_if_it_was_never_sent(string command, eGameModeType mode, string reason)
    {
        // This match takes one step without a command, to stand level with the other one after its
        // Send. Equal checksums then show that the refused command changed nothing in the state.
        using var clean = ArenaMatch.Started(2, mode);
        clean.Session.Step();

        using var match = ArenaMatch.Started(2, mode);
        match.Send(0, Commands[command](match));

        Assert.Contains(reason, Assert.Single(match.Logs));
        Assert.Equal(clean.Frame.Checksum(), match.Frame.Checksum());
    }

    [Fact]
    public void Own_stickers_go_through_and_a_tutorial_may_pause()
    {
        using var match = ArenaMatch.Started(2, eGameModeType.TUTORIAL);
        var stickers = new List<EventStickerSend>();
        // The subscription has to come before the sticker is sent, or its event would be missed.
        match.Session.Events.Subscribe<EventStickerSend>(stickers.Add);

        match.Send(1, new Tutorial_PauseGame());
        Assert.True(match.Frame.Global.IsGamePaused);
        // The sticker is sent while the game is paused, and it still has to arrive.
        match.Send(1, new Sticker_Send { Character = match.Hero(1), StickerIndex = 3 });
        match.Send(1, new Tutorial_ResumeGame());

        Assert.False(match.Frame.Global.IsGamePaused);
        Assert.Equal([new EventStickerSend(match.Hero(1), 3)], stickers);
    }

    [Fact]
    public void No_command_speaks_for_another_players_hero()
    {
        using var match = ArenaMatch.Started(2, eGameModeType.TUTORIAL);
        // Goes through the registered types, so a new command is tested as soon as it is listed.
        // It needs a constructor without parameters. Tutorial mode is used so that no command is
        // refused because of its mode.
        foreach (var type in CommandSetup.Types)
        {
            var command = (Command)Activator.CreateInstance(type)!;
            foreach (var field in type.GetFields().Where(field => field.FieldType == typeof(EntityRef)))
            {
                field.SetValue(command, match.Hero(1));
                Assert.Contains("not the sender's", CommandGate.Refusal(match.Frame, 0, command));
                // Goes back to the sender's own hero, so that each field is tested alone and the
                // finished command is acceptable in the end.
                field.SetValue(command, match.Hero(0));
            }

            Assert.Null(CommandGate.Refusal(match.Frame, 0, command));
        }
    }

    [Fact]
    public void A_command_that_says_nothing_of_its_speaker_is_refused()
    {
        using var match = ArenaMatch.Started(1, eGameModeType.TUTORIAL);

        // A command type that the gate cannot tie to a speaker must be refused, not let through by
        // default.
        Assert.NotNull(CommandGate.Refusal(match.Frame, 0, new MuteCommand()));
    }

    sealed class MuteCommand : Command
    {
        public override void Serialize(BitStream stream) { }
    }
}
