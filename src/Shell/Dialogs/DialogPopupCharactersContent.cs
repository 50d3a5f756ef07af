using System.Numerics;

namespace Gorvash.Shell;

/// <summary>
/// A stage for several speakers at once, while the game's popup has only one portrait.
/// Speakers walk in and out, and step back while others talk.
/// </summary>
sealed class DialogPopupCharactersContent(Func<Node> widgetLayout) : Component
{
    readonly Dictionary<string, DialogCharacterWidget> _onStage = [];

    /// <summary>Where characters come from, and where they leave to.</summary>
    public required Dictionary<eCharacterAlignment, Vector2> EntryPoints { get; init; }

    /// <summary>Where characters stand.</summary>
    public required Dictionary<eCharacterAlignment, Vector2> AlignmentPoints { get; init; }

    NodePool Pool => field ??= new NodePool(widgetLayout, Node);

    public void ShowCharacter(DialogCharacterData character)
    {
        if (!_onStage.ContainsKey(character.CharacterId))
        {
            var widget = _onStage[character.CharacterId] = Pool.Spawn(Node).Require<DialogCharacterWidget>();
            widget.SetOnEntryPoint(EntryPoints[character.EntryPoint]);
        }

        RefreshCharacter(character);
    }

    /// <summary>Shows a character's new state. Does nothing if the character isn't on the stage.</summary>
    public void RefreshCharacter(DialogCharacterData character) =>
        _onStage.GetValueOrDefault(character.CharacterId)?.Refresh(character, AlignmentPoints[character.Alignment]);

    public void HideCharacter(string characterId, eCharacterAlignment exitPoint)
    {
        if (_onStage.Remove(characterId, out var widget)) widget.Hide(EntryPoints[exitPoint], () => Pool.Despawn(widget.Node));
    }

    public void ClearAll()
    {
        foreach (var widget in _onStage.Values) Pool.Despawn(widget.Node);
        _onStage.Clear();
    }
}
