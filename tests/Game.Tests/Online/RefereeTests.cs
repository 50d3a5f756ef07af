using Autofac;
using Gorvash.Client;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.Game.Tests.Online;

[Collection(nameof(Table))]
public sealed class RefereeTests
{
    /// <summary>Claims a victory and 1999 defeated foes, whatever has happened in the match.</summary>
    sealed class Boaster(IMultiplayerMatchService truth) : IMultiplayerMatchService
    {
        public MatchOutcome? Outcome => truth.Outcome is { } outcome
            ? outcome with { Position = 1, Statistics = new Dictionary<string, int> { ["DEFEAT_ENEMIES"] = 1999 } }
            : null;
    }

    [Fact]
    public void Who_lies_about_place_statistics_hero_level_and_rating_gains_nothing_and_costs_nobody_anything()
    {
        using var table = new Table();
        var liar = table.Join("liar", builder => builder.RegisterDecorator<IMultiplayerMatchService>((_, _, truth) => new Boaster(truth)));
        var honest = table.Join("honest");
        var records = liar.Client.Resolve<GorvashGameDynamicModel>();
        foreach (var hero in records.GorvashCharacters.Values) hero.Elo = 900;
        foreach (var token in records.TokenEntities.Values) token.Level += 9;

        // The liar creates the room, whose bots depend on the rating of its creator.
        liar.Machine.StartMultiplayer();
        table.Until(() => liar.Relay.IsInRoom);
        honest.Machine.StartMultiplayer();
        Table.Player[] players = [liar, honest];
        table.Until(() => players.All(player => player.Tick > 0 && player.Runner.Game.Verified.Global.AllPlayersReady));
        Assert.Equal(2, liar.Relay.PlayersInRoom.Count);

        var frame = honest.Runner.Game.Verified;
        Assert.All(Enumerable.Range(0, 4), slot =>
        {
            Assert.True(frame.TryFindDynamic<CharacterData>(CharacterConstants.GetPlayerId(slot), out var hero));
            Assert.Equal((1, 0), (hero.Level, hero.Elo));
        });
        Assert.All([0, 1], slot => Assert.Equal(0, frame.GetPlayerData(slot)!.ELO));

        table.Until(() => players.All(player => !player.Machine.HasStarted));
        foreach (var player in players)
        {
            var match = player.Runner.Game.Verified;
            var place = player.Client.Resolve<MatchView.MatchResultCacheService>().Last!.Position;
            var trophies = MatchTrophies.ByPlace(player.Client.Resolve<GorvashGameStaticModel>(), elo: 0, place - 1, match.PlayerCount);
            Assert.Equal(Math.Max(trophies, 0), player.Client.User.Elo.Value);
            Assert.Null(player.Client.Trouble);
        }

        Assert.InRange(records.Statistics["DEFEAT_ENEMIES_ANY"].IntValue, 0, 500);
    }
}
