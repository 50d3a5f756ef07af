namespace Gorvash.Economy;

public static partial class Wire
{
    public static class BuyInGame
    {
        public const string Path = "Buy/InGame";
        public const string Pack = "inGame";
    }

    public static class ConvertResource
    {
        public const string Path = "User/ConvertResource";
        public const string Resource = "resource";
        public const string Amount = "amount";
    }
}
