namespace Gorvash.Economy;

public static partial class Wire
{
    public static class BuyInGame
    {
        public const string Path = "Buy/InGame";
        public const string Pack = "inGame";
    }

    public static class TakeGemPack
    {
        public const string Path = "Buy/InApp";
        public const string Pack = "inApp";
    }

    public static class PurchaseOffer
    {
        public const string Path = "Offer/Purchase";
        public const string Offer = "id";
    }

    public static class RefreshOffers
    {
        public const string Path = "Offer/Refresh";
    }

    public static class ConvertResource
    {
        public const string Path = "User/ConvertResource";
        public const string Resource = "resource";
        public const string Amount = "amount";
    }
}
