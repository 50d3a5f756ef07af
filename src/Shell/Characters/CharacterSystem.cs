namespace Gorvash.Shell;

/// <summary>The player's characters as the records have them, each with what it wears.</summary>
sealed class CharacterSystem(
    IGameStaticModel staticModel,
    IGameDynamicModel records,
    IWarehouse<Character> characters,
    CharacterFactory factory,
    UserModel user,
    ServerTimeController serverTime,
    CallFactory calls)
{
    public Character MainCharacter => characters.Find($"{GameDynamicModel.MainPlayer}-{user.Id}")
        ?? throw new InvalidDataException("The player has no character. Does the server serve the shell?");

    /// <summary>
    /// Creates all characters anew, because their values are calculated only then. They are registered by their own ids:
    /// the main character's key in the records is a different one.
    /// </summary>
    public void RefreshWarehouse() =>
        characters.Fill(records.Characters.Values.Where(data => data.Id is not null).Select(data => KeyValuePair.Create(data.Id!, data)),
            data => staticModel.GetCharacter(data.TemplateId) is { } template ? factory.Create(template, data) : null);

    public void Evolve(Character character, Action<CallCharacterEvolve>? onFail = null) => calls.Send(call =>
    {
        call.Time = serverTime.GetServerTimestamp();
        call.Id = character.Id;
    }, null, onFail);
}
