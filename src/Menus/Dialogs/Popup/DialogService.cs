namespace Gorvash.Menus;

/// <summary>The popup that scripts and graphs share, with the characters on screen and the callback for a dismissed line.</summary>
sealed class DialogService(Scene scene)
{
    readonly Dictionary<string, DialogCharacterData> _characters = [];
    DialogPopup? _popup;
    Action? _onLineDismissed;

    /// <summary>Built on first use, because most players have already seen all dialogs.</summary>
    public DialogPopup Popup => _popup ??= Build();

    public bool IsVisible => _popup is { IsVisible: true } or { IsChangingVisibility: true };

    /// <summary>Shows a line. Opens the popup first if it is hidden, because otherwise nobody could dismiss the line.</summary>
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
