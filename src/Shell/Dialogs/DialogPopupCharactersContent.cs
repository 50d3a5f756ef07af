using System.Numerics;

namespace Gorvash.Shell;

/// <summary>A stage for several speakers at once, where the game's popup has one portrait. They walk in and out, and step back while others talk.</summary>
sealed class DialogPopupCharactersContent(Func<Node> widgetLayout) : Component
{
    readonly Dictionary<string, DialogCharacterWidget> _onStage = [];

    /// <summary>Where one comes from or leaves for.</summary>
    public required Dictionary<eCharacterAlignment, Vector2> EntryPoints { get; init; }

    /// <summary>Where one stands.</summary>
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

    /// <summary>Does nothing to one who is not on the stage.</summary>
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
