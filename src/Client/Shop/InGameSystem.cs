using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;
using Newtonsoft.Json;
using static Gorvash.Client.Kernel.ResourceEvent.EType;

namespace Gorvash.Client;

public enum PURCHASE_RESULT { ERROR, IN_PROCESS, SUCCESS }

/// <summary>Buys packs that cost one of the game's own currencies. The server checks the price and makes the exchange.</summary>
public interface IInGameSystem
{
    /// <summary>The pack being bought, or last bought.</summary>
    InGameStaticModel? InGame { get; }

    PURCHASE_RESULT LastPurchaseResult { get; }

    /// <summary>Ignored while another purchase is under way. The context, such as "Shop", is for analytics.</summary>
    void Purchase(InGameStaticModel pack, string context, Action<PURCHASE_RESULT>? onResult);
}

sealed class InGameSystem(CallFactory callFactory, IAnalyticsProvider analytics, IMessageBus bus)
    : IInGameSystem, IInitializable, IDisposable
{
    public InGameStaticModel? InGame { get; private set; }

    public PURCHASE_RESULT LastPurchaseResult { get; private set; } = PURCHASE_RESULT.SUCCESS;

    public void Initialize() => bus.Subscribe<LoginOkEvent>(OnLogin);

    public void Dispose() => bus.UnSubscribe<LoginOkEvent>(OnLogin);

    public void Purchase(InGameStaticModel pack, string context, Action<PURCHASE_RESULT>? onResult) =>
        Purchase(pack, context, onCallEnd: _ => onResult?.Invoke(LastPurchaseResult));

    /// <summary>For a caller that wants the prizes or the error code.</summary>
    public void Purchase(InGameStaticModel pack, string context, Action<CallInGame>? onCallEnd)
    {
        if (LastPurchaseResult != PURCHASE_RESULT.IN_PROCESS) CommonPurchase(pack, context, onCallEnd);
    }

    /// <summary>Starts a purchase even while another is under way.</summary>
    public void CommonPurchase(InGameStaticModel pack, string context, Action<CallInGame>? onCallEnd = null)
    {
        InGame = pack;
        LastPurchaseResult = PURCHASE_RESULT.IN_PROCESS;
        callFactory.Send<CallInGame>(call => call.InGame = pack.id, End, End);

        void End(CallInGame call)
        {
            LastPurchaseResult = call.Succeeded ? PURCHASE_RESULT.SUCCESS : PURCHASE_RESULT.ERROR;
            if (call.Succeeded) SendEvents(pack, context);
            onCallEnd?.Invoke(call);
        }
    }

    void SendEvents(InGameStaticModel pack, string context)
    {
        analytics.SendEvent(new DesignEvent(pack.id, new Dictionary<string, string>(), [context, "InGame"]));
        analytics.SendEvent(new ResourceEvent(Substraction, context, pack.id, pack.amount, pack.resource ?? ""));
        analytics.SendEvent(new ResourceEvent(Addition, context, pack.id, pack.amount_result, pack.result_resource ?? ""));
    }

    // A restart drops calls without ending them. The unfinished purchase would then block all others.
    void OnLogin(LoginOkEvent login)
    {
        if (LastPurchaseResult == PURCHASE_RESULT.IN_PROCESS) LastPurchaseResult = PURCHASE_RESULT.ERROR;
    }
}

public sealed class CallInGame(CallContext context) : CallSessionBinded(context, Wire.BuyInGame.Path)
{
    /// <summary>The pack's id.</summary>
    public string InGame { set => AddParameter(Wire.BuyInGame.Pack, value); }

    [JsonProperty(Wire.Prizes)] public GachaPrizesModel[] Prizes { get; set; } = [];
}
