using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>State of the party, for folders that can't access `Party`. Implemented by `PartyService`.</summary>
public interface ICheckPartyStateService
{
    bool IsInParty { get; }

    /// <summary>Nobody is with the player, and nobody waits for them, so that they can follow a friend elsewhere.</summary>
    bool CanGiveWay { get; }
}

/// <summary>Decides when a room with a certain rating gets bots, and how many. Bots take the seats after those of people.</summary>
public sealed class MultiplayerBotsService(BotsService bots, GorvashGameStaticModel game, Lazy<ICheckPartyStateService> party)
{
    public bool IsInParty => party.Value.IsInParty;

    public bool IsFilling => bots.FillWithBots;

    /// <summary>A room that is filled at once has no place for anybody else.</summary>
    public bool ShouldRoomBeOpen(int roomElo) => RulesOf(roomElo) is not { AddMode: eAddBotModeType.TIMED, AddDuration: <= 0 };

    public int GetNumberOfBots(int roomElo, int players) =>
        RulesOf(roomElo) is { AddMode: not eAddBotModeType.NEVER } ? RelayProtocol.MaxPlayers - players : 0;

    public bool ShouldFillWithBots(int roomElo, float timeElapsed, int players, bool hasTimedOut) =>
        !IsInParty && (IsFilling || RulesOf(roomElo) switch
        {
            { AddMode: eAddBotModeType.TIMED } timed => timeElapsed >= timed.AddDuration,
            { AddMode: eAddBotModeType.END } => players > 1 && hasTimedOut,
            _ => false,
        });

    public void SetBotsRoomConfiguration(bool fill, int roomElo, int players)
    {
        bots.FillWithBots = fill;
        bots.BotsAmount = fill ? GetNumberOfBots(roomElo, players) : 0;
        bots.FirstBotIndex = fill ? players : 0;
    }

    BotGeneratorStaticModel? RulesOf(int roomElo) => new BotsDataService(game).GetBotGenerator(roomElo);
}
