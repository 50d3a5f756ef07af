namespace Gorvash.Menus;

/// <summary>The popup as scripts and graphs share it: who is on screen, and who waits for the line to be dismissed.</summary>
sealed class DialogService(Scene scene)
{
    readonly Dictionary<string, DialogCharacterData> _characters = [];
    DialogPopup? _popup;
    Action? _onLineDismissed;

    /// <summary>Built when it is first asked for: most players are past all dialogs.</summary>
    public DialogPopup Popup => _popup ??= Build();

    public bool IsVisible => _popup is { IsVisible: true } or { IsChangingVisibility: true };

    /// <summary>A hidden popup comes up first, or nobody could dismiss the line.</summary>
    public void ShowMessage(DialogMessageData message, DialogTitleData? title, Action? onLineDismissed = null)
    {
        _onLineDismissed = onLineDismissed;
        Popup.ShowPopup(() => Popup.ShowMessage(message, title));
    }

    public DialogCharacterData? GetActiveCharacterData(string characterId) => _characters.GetValueOrDefault(characterId);

    public void ShowCharacter(DialogCharacterData character)
    {
        Popup.ShowPopup(() => Popup.ShowCharacter(character));
        _characters[character.CharacterId] = character;
    }

    public void HideCharacter(string characterId)
    {
        Popup.HideCharacter();
        _characters.Remove(characterId);
    }

    DialogPopup Build()
    {
        var popup = scene.Add(DialogLayout.Build()).Require<DialogPopup>();
        popup.OnLineDismissed += () => _onLineDismissed?.Invoke();
        return popup;
    }
}
