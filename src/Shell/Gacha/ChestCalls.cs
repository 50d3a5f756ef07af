/*
 * The server calls for opening chests. `CallChestsBase` holds the parameters that they share, and
 * `CallChestPrizes` adds the prizes that come back and announces them on the bus. The concrete
 * calls differ only in their command.
 */
using Newtonsoft.Json;

namespace Gorvash.Shell;

abstract class CallChestsBase(CallContext context, string command) : CallSessionBinded(context, command)
{
    /// <summary>
    /// Write-only: assigning it adds the parameter to the request, so it has to be set before the
    /// call is sent.
    /// </summary>
    public string Id { set => AddParameter(Wire.Chests.Id, value); }

    public int Time { set => AddParameter(Wire.Time, $"{value}"); }
}

/// <summary>
/// Derives straight from the base, because starting to open a chest brings no prizes yet.
/// </summary>
sealed class CallStartOpen(CallContext context) : CallChestsBase(context, Wire.Chests.StartOpen);

/// <summary>A call that opens a chest and brings its prizes.</summary>
abstract class CallChestPrizes(CallContext context, string command) : CallChestsBase(context, command)
{
    [JsonProperty(Wire.Prizes)] public GachaPrizesModel[] Prizes { get; set; } = [];

    protected override void OnTerminatedOk()
    {
        // Listeners get the prizes before the base class finishes the call.
        Context.Bus.Notify(new EventGachaCallSuccessful(Prizes));
        base.OnTerminatedOk();
    }
}

sealed class CallOpenInstantly(CallContext context) : CallChestPrizes(context, Wire.Chests.OpenInstantly);

sealed class CallFinishOpen(CallContext context) : CallChestPrizes(context, Wire.Chests.FinishOpen);

sealed class CallFinishOpenFree(CallContext context) : CallChestPrizes(context, Wire.Chests.FinishOpenFree);

sealed class CallFinishOpenInstantly(CallContext context) : CallChestPrizes(context, Wire.Chests.FinishOpenInstantly);
