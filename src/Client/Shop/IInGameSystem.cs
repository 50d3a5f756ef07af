using Gorvash.GameData;

namespace Gorvash.Client;

public enum PURCHASE_RESULT { ERROR, IN_PROCESS, SUCCESS }

/// Buys packs that cost one of the game's own currencies. The server checks the price and makes the exchange.
public interface IInGameSystem
{
    /// The pack being bought, or last bought.
    InGameStaticModel? InGame { get; }

    PURCHASE_RESULT LastPurchaseResult { get; }

    /// Ignored while another purchase is under way. The context, such as "Shop", is for analytics.
    void Purchase(InGameStaticModel pack, string context, Action<PURCHASE_RESULT>? onResult);
}
