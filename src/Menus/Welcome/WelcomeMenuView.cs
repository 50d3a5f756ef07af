namespace Gorvash.Menus;

sealed class WelcomeMenuView : GorvashMenuView
{
    [Assigned] internal NameInputWidget NameInput = null!;
    [Assigned] internal CharacterDisplayerWidget Hero = null!;

    public void SetData(string skinId, int maxCharacters)
    {
        Hero.ShowRender(skinId, ToyMood.Cheering);
        NameInput.SetData(maxCharacters);
    }

    /// There is no way on without a name.
    public override void OnBackButtonClicked() { }

    /// Typing is all there is to do here, so neither Escape nor a stray click takes the keyboard away.
    protected override void TickInternal(float deltaTime)
    {
        if (HasFocus) NameInput.Field.StartEditing();
    }

    protected override void LoseFocusInternal() => NameInput.Field.StopEditing();
}
