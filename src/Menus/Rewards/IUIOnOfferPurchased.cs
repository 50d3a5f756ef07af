namespace Gorvash.Menus;

/// A screen on which one thing can be bought. It makes room for the prizes.
interface IUIOnOfferPurchased
{
    void OnOfferPurchased();
}
