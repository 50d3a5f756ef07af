namespace Gorvash.Menus;

/// <summary>A screen that sells a single offer. It closes once that is bought, so that the prizes can be shown.</summary>
interface IUIOnOfferPurchased
{
    void OnOfferPurchased();
}
