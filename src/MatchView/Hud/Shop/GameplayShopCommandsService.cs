using Gorvash.Client;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// What the player asks of the shop. No answer comes but the shop's next offer.
public interface IGameplayShopCommandsService
{
    void BuyRelic(int shopIndex);
    void Refresh();
    void ReadyToFinish();
}

sealed class GameplayShopCommandsService(SimulationRunner runner) : IGameplayShopCommandsService
{
    EntityRef Hero => runner.GetOwnCharacterEntityRef();

    public void BuyRelic(int shopIndex) => runner.SendForOwnHero(new Shop_Buy { Character = Hero, Index = shopIndex });

    public void Refresh() => runner.SendForOwnHero(new Shop_Refresh { Character = Hero });

    public void ReadyToFinish() => runner.SendForOwnHero(new Shop_ReadyToFinish { Character = Hero });
}
