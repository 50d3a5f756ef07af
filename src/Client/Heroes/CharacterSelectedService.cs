using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client;

/// <summary>Which hero the player takes into matches. It is a preference of this machine; the server doesn't know.</summary>
public sealed class CharacterSelectedService(GorvashCharacterSystem heroes, Preferences preferences, IMessageBus bus)
{
    public const string CHARACTER_DEFAULT = "HERO_DIZ";
    public static readonly Setting<string> CHARACTER_SELECTED_KEY = new("CHARACTER_SELECTED", CHARACTER_DEFAULT);

    /// <summary>
    /// Returns the selected hero. If it is no longer in the game data, or isn't unlocked because
    /// another account had selected it, the first unlocked hero is selected and stored instead.
    /// </summary>
    public GorvashCharacterController GetCharacterSelected()
    {
        var id = preferences.Get(CHARACTER_SELECTED_KEY);
        if (heroes.FindCharacterById(id) is { Model.IsUnlocked: true } chosen) return chosen;

        var owned = heroes.GetCharacters().FirstOrDefault(hero => hero.Model.IsUnlocked)
            ?? throw new InvalidOperationException("The player has no hero. Heroes can be asked for once the game has started.");
        Log.Error("Character selected incorrect. Value stored " + id);
        Store(owned.Id);
        return owned;
    }

    public void SaveCharacterSelected(string id)
    {
        if (heroes.FindCharacterById(id) is not { Model.IsUnlocked: true })
        {
            Log.Error("Character selected incorrect. Value tried to store " + id);
            return;
        }

        Store(id);
        bus.Notify(new OnCharacterSelected(id));
    }

    void Store(string id)
    {
        preferences.Set(CHARACTER_SELECTED_KEY, id);
        preferences.TrySave();
    }
}
