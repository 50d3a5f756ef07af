using System.Globalization;
using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client;

/// <summary>A call is being sent. Each further try raises this event again.</summary>
sealed record CallStartedEvent(CallBase Call) : IMessageBusEvent;

/// <summary>The server answered and reported no error.</summary>
public sealed record CallSuccessEvent(CallBase Call, string Reply) : IMessageBusEvent;

/// <summary>The server refused, could not be reached, or answered with something that is neither JSON nor a web page.</summary>
sealed record CallServerErrorEvent(CallBase Call, int ErrorCode, string Reply) : IMessageBusEvent
{
    public string ErrorId => ErrorCode.ToString(CultureInfo.InvariantCulture);
}

/// <summary>The client itself failed: it couldn't create the request or read the reply, or threw while handling it.</summary>
sealed record CallClientErrorEvent(CallBase Call, Exception Exception, string Reply) : IMessageBusEvent;

/// <summary>A web page came in place of a reply.</summary>
sealed record CallProxyErrorEvent(CallBase Call) : IMessageBusEvent
{
    public string ErrorId => "PROXY_ERROR";

    public int ErrorCode => ErrorCodes.ConnectionError;

    public string Reply => "Your ISP or proxy is blocking the connection to the game servers.";
}

/// <summary>A call has succeeded; its own callback runs next.</summary>
public sealed record OnCallBaseOk(CallBase CallObject) : IMessageBusEvent;

/// <summary>A newer login of this player has taken over the session.</summary>
sealed record OnCallAnotherDeviceError(CallBase CallObject) : IMessageBusEvent;
