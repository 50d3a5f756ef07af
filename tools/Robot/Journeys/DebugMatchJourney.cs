using Gorvash.Client;
using Gorvash.Debug;
using Gorvash.Sim;

namespace Gorvash.Robot;

/// <summary>
/// One player opens a room and sets up its bots, and a second player joins later. Both play the same match of two players and two bots
/// until they leave it.
/// </summary>
sealed class DebugMatchJourney() : Journey("debug-match")
{
    const string Connect = nameof(UIConnect), Room = nameof(UIRoom);

    public override int Clients => 2;

    public override bool StartsAsNewcomer => true;

    public override bool HasDebugTools => true;

    public override Staging Staging => new() { Adapt = DebugTools.AdaptForDebugMatch };

    public override async Task Walk(Player[] players)
    {
        var (master, guest) = (players[0], players[1]);
        await master.WaitFor(Connect);
        await master.Fill("Rating/Field", "-250");
        await master.Press("Connect");
        await master.See("Bot 2");
        await master.Press("Bot0/Hero/Picker");
        await master.Press("HERO_DUZI");
        await master.Fill("Bot1/Level/Field", "7");

        await guest.Press("Hero/Picker");
        await guest.Press("HERO_VOZI");
        await guest.Fill("Name/Field", "Latecomer");
        await guest.Press("Connect");
        await guest.See("HERO_DUZI, level 7");
        await master.See(guest.User.Nick.Value);
        guest.Expect(!guest.CanPress("Start"), "only the master to start");

        await master.Press("Start");
        await players.Together(Fight);
        await master.Press("Leave");
        await master.WaitFor(Connect);

        await guest.Hit(Key.F2);
        await guest.Press("TestGameEffects");
        await guest.Press("AddSouls");
        await guest.Press("PositionsHacks");
        await guest.Press("PrintAllCharacterPositions");
        await guest.See("is in position");
        await guest.Press("ConditionHacks");
        await guest.Press("PrintShieldsAndStates");
        await guest.See("Shield is");
        await guest.Press("LeaderboarHacks");
        await guest.Press("PrintStatus");
        await guest.See("Player Index : 3");
        await guest.Press("DefeatMenu");
        await guest.Hit(Key.F1);
        await guest.See("Marlow");
        await guest.Press("Continue");
        await guest.WaitFor(Connect);

        await guest.Press("Connect");
        await guest.WaitFor(Room);
    }

    static async Task Fight(Player player)
    {
        const int LeastTicks = 12 * 60;

        await player.Until(() => player.Machine.IsInMatch, "the match");
        var game = player.Machine.Client.Resolve<SimulationRunner>().Game;
        while (player.IsFighting && (game.Verified.Number < LeastTicks || player.Screen != Screens.Match)) await player.FightAMoment();
        player.Hands.LetGo();

        var config = game.Verified.RuntimeConfig;
        player.Expect(player.IsFighting, "the match to go on");
        player.Expect((game.Context.PlayerCount, config.FirstBotIndex, config.BotsAmount) == (4, 2, 2), "two players and two bots");
    }
}
