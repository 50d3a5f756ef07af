using Gorvash.Client;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>Sends the player's orders to the shop. The only answer to an order is the shop's next offer.</summary>
public interface IGameplayShopCommandsService
{
    /// <summary>True until the match has received the last purchase or refresh, which takes longer while the connection is lost.</summary>
    bool IsOrderUnderway { get; }

    void BuyRelic(int shopIndex);
    void Refresh();
    void ReadyToFinish();
}

sealed class GameplayShopCommandsService : IGameplayShopCommandsService, IDisposable
{
    readonly SimulationRunner _runner;

    public GameplayShopCommandsService(SimulationRunner runner)
    {
        _runner = runner;
        runner.TickPlayed += OnTickPlayed;
    }

    public bool IsOrderUnderway { get; private set; }

    EntityRef Hero => _runner.GetOwnCharacterEntityRef();

    public void BuyRelic(int shopIndex) => Order(new Shop_Buy { Character = Hero, Index = shopIndex });

    public void Refresh() => Order(new Shop_Refresh { Character = Hero });

    public void ReadyToFinish() => _runner.SendForOwnHero(new Shop_ReadyToFinish { Character = Hero });

    public void Dispose() => _runner.TickPlayed -= OnTickPlayed;

    void Order(Command order)
    {
        IsOrderUnderway = Hero.IsValid;
        _runner.SendForOwnHero(order);
    }

    void OnTickPlayed(Frame frame)
    {
        if (IsOrderUnderway && frame.IsVerified && frame.CommandOf(_runner.Game.LocalPlayers[0]) is Shop_Buy or Shop_Refresh)
            IsOrderUnderway = false;
    }
}
