/*
 * Buys the hero named in CharacterId on the road, or logs its price.
 */
using Gorvash.Client;

namespace Gorvash.Workshop;

sealed class HeroRoadsHacks(HeroRoadsSystem road, DebugOutput output) : ICheats
{
    /// The game has one.
    const string Road = HeroRoadsSystem.RoadId;

    public string CharacterId { get; set; } = "HERO_ZODO";

    public void PurchaseCharacter()
    {
        // Both callbacks name this copy, even if the field is edited before the answer.
        var hero = CharacterId;
        road.PurchaseCharacter(
            hero,
            message => output.Error($"Character {hero} purchased successfuly on road map {Road} message: {message}"),
            message => output.Error($"Error purchasing character {hero} on road map {Road} message: {message}"));
    }

    /// <summary>
    /// When no price is returned, the null fails the pattern and the line says that it couldn't be
    /// checked.
    /// </summary>
    public void LogPrice() => output.Info(road.GetPurchasePrice(CharacterId) is { } price
        ? $"Current price for character {CharacterId} on road {Road} is {price.Full.Resource} --> {price.Held} / gems --> {price.Gems} / "
        : $"Could not check price for character {CharacterId} on road {Road}");
}
