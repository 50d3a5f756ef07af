/*
 * Levels up the token entity named in Id and logs the answer.
 */
using Gorvash.Client;

namespace Gorvash.Workshop;

sealed class TokenEntitiesHacks(TokenEntitySystem entities, DebugOutput output) : ICheats
{
    public string Id { get; set; } = "TOKEN_DIZ";

    public void LevelUp()
    {
        // Comes before the request on each press of the button.
        entities.Initialize();
        entities.LevelUp(
            Id,
            id => output.Info("#Token Entity# Level up token entity " + id),
            id => output.Error("#Token Entity# Error leveling up token entity " + id));
    }
}
