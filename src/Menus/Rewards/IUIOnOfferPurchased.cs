namespace Gorvash.Menus;

/// <summary>A screen on which one thing can be bought. It makes room for the prizes.</summary>
interface IUIOnOfferPurchased
{
    void OnOfferPurchased();
}
