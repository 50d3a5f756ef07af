using System.Reflection;
using Gorvash.MatchView;

namespace Gorvash.Debug;

/// <summary>
/// A section of the cheats' menu. Every class that implements this gets one:
/// its public properties become fields, its public methods buttons, and its constructor gets the lobby's services.
/// Cheats make the same calls as the game's screens, so the server refuses whatever it would refuse to any player.
/// </summary>
interface ICheats;

/// <summary>A section of the cheats' menu whose constructor gets the services of the match that is being shown.</summary>
interface IMatchCheats : ICheats;

/// <summary>Draws one class of cheats. The class is constructed anew for each scene, and keeps the values that were typed in.</summary>
sealed class CheatSection(Type type)
{
    const BindingFlags Own = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    readonly PropertyInfo[] _fields = [.. type.GetProperties(Own).Where(property => property.CanWrite)];
    readonly HashSet<string> _openPickers = [];

    Scene? _scene;
    object? _cheats;

    public static IEnumerable<CheatSection> All =>
        from found in typeof(ICheats).Assembly.GetTypes()
        where found.IsClass && found.IsAssignableTo(typeof(ICheats))
        orderby found.Name
        select new CheatSection(found);

    public string Name => type.Name;

    public bool NeedsMatch => type.IsAssignableTo(typeof(IMatchCheats));

    public IReadOnlyList<MethodInfo> Operations { get; } = [.. type.GetMethods(Own).Where(method => !method.IsSpecialName)];

    public void Draw(Gui gui, NodeTree tree, DebugOutput output)
    {
        if (CheatsIn(tree) is not { } cheats)
        {
            gui.Label(NeedsMatch ? "Only while a match is shown." : "Only in the game itself, once its lobby is up.", Theme.Secondary);
            return;
        }

        foreach (var field in _fields)
        {
            var before = field.GetValue(cheats)!;
            var after = Edit(gui, field.Name, before);
            if (!after.Equals(before)) field.SetValue(cheats, after);
        }

        foreach (var operation in Operations)
            if (gui.Button(operation.Name, align: Align.Left)) output.Run(operation.Name, operation.CreateDelegate<Action>(cheats));
    }

    object? CheatsIn(NodeTree tree)
    {
        if (tree.FindScene(NeedsMatch ? GameplayScene.SCENE_NAME_GAMEPLAY : LobbyScene.Instance.Name) is not { } scene) return null;
        if (scene == _scene) return _cheats;

        var made = scene.Scope.Construct(type);
        foreach (var field in _fields) field.SetValue(made, field.GetValue(_cheats ?? made));
        _scene = scene;
        return _cheats = made;
    }

    object Edit(Gui gui, string label, object value) => value switch
    {
        string text => gui.TextField(label, text),
        int number => gui.IntField(label, number),
        float number => gui.FloatField(label, number),
        bool flag => gui.Toggle(label, flag),
        int[] numbers => numbers.Select((number, index) => gui.IntField($"{label} {index}", number)).ToArray(),
        Enum choice => Pick(gui, label, choice),
        _ => throw new NotSupportedException($"{Name}.{label} is a {value.GetType().Name}, for which the menu has no field."),
    };

    object Pick(Gui gui, string label, Enum choice)
    {
        var isOpen = _openPickers.Remove(label);
        var picked = gui.ListPicker(label, choice.ToString(), Enum.GetNames(choice.GetType()), ref isOpen);
        if (isOpen) _openPickers.Add(label);
        return Enum.Parse(choice.GetType(), picked);
    }
}
