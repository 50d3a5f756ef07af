using System.Globalization;
using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client;

/// A request goes out; once for each try.
sealed record CallStartedEvent(CallBase Call) : IMessageBusEvent;

/// The server answered and reported no error.
public sealed record CallSuccessEvent(CallBase Call, string Reply) : IMessageBusEvent;

/// The server refused, could not be reached, or answered with something that is neither JSON nor a web page.
sealed record CallServerErrorEvent(CallBase Call, int ErrorCode, string Reply) : IMessageBusEvent
{
    public string ErrorId => ErrorCode.ToString(CultureInfo.InvariantCulture);
}

/// The client could not make use of what looked like a reply.
sealed record CallClientErrorEvent(CallBase Call, Exception Exception, string Reply) : IMessageBusEvent;

/// A web page came in place of a reply.
sealed record CallProxyErrorEvent(CallBase Call) : IMessageBusEvent
{
    public string ErrorId => "PROXY_ERROR";

    public int ErrorCode => ErrorCodes.ConnectionError;

    public string Reply => "Your ISP or proxy is blocking the connection to the game servers.";
}

/// A call has succeeded; its own callback runs next.
public sealed record OnCallBaseOk(CallBase CallObject) : IMessageBusEvent;

/// A newer login of this player has taken over the session.
sealed record OnCallAnotherDeviceError(CallBase CallObject) : IMessageBusEvent;
