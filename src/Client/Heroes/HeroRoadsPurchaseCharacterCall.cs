/*
 * Asks the server to unlock a hero on a road; it sends the two ids but no price.
 */
using Gorvash.Economy;

namespace Gorvash.Client;

sealed class HeroRoadsPurchaseCharacterCall(CallContext context) : CallSessionBinded(context, Wire.PurchaseHero.Path)
{
    public string RoadId { set => AddParameter(Wire.PurchaseHero.Road, value); }
    public string HeroId { set => AddParameter(Wire.PurchaseHero.Hero, value); }
}
