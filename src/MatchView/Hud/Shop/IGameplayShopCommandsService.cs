namespace Gorvash.MatchView;

/// What the player asks of the shop. No answer comes but the shop's next offer.
public interface IGameplayShopCommandsService
{
    void BuyRelic(int shopIndex);
    void Refresh();
    void ReadyToFinish();
}
