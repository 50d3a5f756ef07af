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

    /// <summary>True, since the player can't go on without a name.</summary>
    public override bool IsDeadEnd => true;

    protected override void OnCreated() => NameInput.Field.PassesEscape = _ => true;

    /// <summary>
    /// Keeps the name field ready for typing, also after a click elsewhere, since there is nothing else to do on this screen.
    /// Only the question whether to quit takes the keyboard away.
    /// </summary>
    protected override void TickInternal(float deltaTime)
    {
        if (HasFocus && NameInput.Field.IsInReach) NameInput.Field.StartEditing();
    }

    protected override void LoseFocusInternal() => NameInput.Field.StopEditing();
}
