/*
 * Asks the server to unlock the skin whose id is set.
 */
using Gorvash.Economy;

namespace Gorvash.Client;

sealed class CallBuySkin(CallContext context) : CallSessionBinded(context, Wire.UnlockSkin.Path)
{
    public string SkinId { set => AddParameter(Wire.UnlockSkin.Skin, value); }
}
