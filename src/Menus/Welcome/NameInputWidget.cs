using Gorvash.Economy;
using R3;

namespace Gorvash.Menus;

/// <summary>A field that checks a name while it is typed.</summary>
sealed class NameInputWidget : BaseWidget
{
    enum ValidType { Valid, InvalidLength, InvalidWrongWords }

    [Inject] readonly Texts _texts = null!;

    [Assigned] internal InputField Field = null!;
    [Assigned] internal Image Border = null!;
    [Assigned] internal Label Alert = null!;
    [Assigned] internal GorvashButton AcceptButton = null!;

    readonly Subject<string> _accepted = new();

    public Observable<string> Accepted => _accepted;

    /// <summary>
    /// Empties the field and limits its length. A limit that is too small, such as 0, is replaced by the usual one.
    /// So is a larger limit than that, since the server refuses longer names.
    /// </summary>
    public void SetData(int maxCharacters)
    {
        var isUsable = maxCharacters is > UserNameUtils.MinLength and < UserNameUtils.MaxLength;
        Field.MaxLength = isUsable ? maxCharacters : UserNameUtils.MaxLength;
        Field.Hint = _texts.Get("UI_WELCOME_HINT");
        Field.Text = "";
        SetAsValidName(ValidType.InvalidLength);
    }

    public void ShowInvalidNameWarning() => SetAsValidName(ValidType.InvalidWrongWords);

    protected override void OnCreated()
    {
        // The player has just gone through a dialog by pressing Space. One press too many would make the name invalid without being seen.
        Field.Allows = letter => !char.IsWhiteSpace(letter);
        Field.Changed += Check;
        Field.Submitted += _ => Accept();
    }

    protected override void SubscribeToEventsInternal() => On(AcceptButton, Accept);

    void Accept()
    {
        if (AcceptButton.Interactable) _accepted.OnNext(Field.Text);
        else Field.StartEditing();
    }

    void Check(string name) => SetAsValidName(UserNameUtils.CheckNameValidity(name) ? ValidType.Valid : ValidType.InvalidLength);

    void SetAsValidName(ValidType state)
    {
        var isValid = state == ValidType.Valid;
        AcceptButton.Interactable = isValid;
        Border.Colour = isValid ? Theme.Gain : Field.Text == "" ? Theme.Secondary : Theme.Coral;
        Alert.Node.Active = !isValid;
        Alert.Text = state == ValidType.InvalidWrongWords
            ? _texts.Get("UI_INVALID_NAME_CURSE")
            : _texts.Get("UI_INVALID_NAME", UserNameUtils.MinLength, Field.MaxLength);
    }
}
