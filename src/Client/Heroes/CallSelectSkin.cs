/*
 * Asks the server to put a skin on a hero; both setters add a request parameter, so set them
 * before sending.
 */
using Gorvash.Economy;

namespace Gorvash.Client;

sealed class CallSelectSkin(CallContext context) : CallSessionBinded(context, Wire.SetSkin.Path)
{
    public string CharacterId { set => AddParameter(Wire.SetSkin.Hero, value); }

    public string SkinId { set => AddParameter(Wire.SetSkin.Skin, value); }
}
