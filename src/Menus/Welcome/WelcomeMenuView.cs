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

    /// <summary>There is no way on without a name.</summary>
    public override bool IsDeadEnd => true;

    protected override void OnCreated() => NameInput.Field.PassesEscape = _ => true;

    /// <summary>Typing is all there is to do here, so no stray click takes the keyboard away. Only the question whether to quit does.</summary>
    protected override void TickInternal(float deltaTime)
    {
        if (HasFocus && NameInput.Field.IsInReach) NameInput.Field.StartEditing();
    }

    protected override void LoseFocusInternal() => NameInput.Field.StopEditing();
}
