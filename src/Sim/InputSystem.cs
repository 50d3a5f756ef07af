/*
 * Routes input to heroes: while the match-wide `ControllersEnabled` is set, each hero's
 * `InputModifier` ticks before its input reaches `Character.ApplyInput`.
 */
namespace Gorvash.Sim;

/// <summary>Applies to each hero the input of its player or bot.</summary>
public sealed class InputSystem : GameplaySystem<Character, Transform2D>, ISignalOnComponentAdded<Movement>, ISignalOnToggleControllers
{
    /// <summary>
    /// Adding `Movement` to one entity turns input on for all heroes, even after a toggle turned it
    /// off.
    /// </summary>
    public void OnAdded(Frame frame, EntityRef entity, ref Movement component) => frame.Global.ControllersEnabled = true;

    public void OnToggleControllers(Frame frame, bool value) => frame.Global.ControllersEnabled = value;

    protected override void Tick(Frame frame, EntityRef hero, ref Character character, ref Transform2D transform)
    {
        // While input is off, `InputModifier` stands still too.
        if (!frame.Global.ControllersEnabled) return;

        frame.Get<InputModifier>(hero).Tick(frame);

        ref var bot = ref frame.Get<BotBehaviour>(hero);
        // An active bot takes precedence over the linked player's input.
        var input = bot.IsActive ? bot.Input : frame.GetPlayerInput(frame.Get<PlayerLink>(hero).PlayerRef);
        character.ApplyInput(frame, input, hero);
    }
}
