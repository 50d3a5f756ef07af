namespace Gorvash.Economy;

public static partial class Wire
{
    public static class PurchaseHero
    {
        public const string Path = "/HeroRoads/Purchase";
        public const string Road = "heroRoad";
        public const string Hero = "hollowkin";
    }
}

public static class HeroRoadsErrorCodes
{
    public const int HOLLOWKIN_ALREADY_UNLOCKED = 52286;
    public const int HOLLOWKIN_DOES_NOT_BELONG_TO_HERO_ROAD = 54690;
}
