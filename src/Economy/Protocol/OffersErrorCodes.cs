namespace Gorvash.Economy;

/// Refusals of the shop, beside those of <see cref="GameErrorCodes"/>.
public static class OffersErrorCodes
{
    public const int ID_NOT_FOUND = 33524;
    public const int ALREADY_PURCHASED = 58016;
    public const int OFFER_EXPIRED = 37958;
}
