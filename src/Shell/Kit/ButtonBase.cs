namespace Gorvash.Shell;

/// <summary>A button with any sound, which can show by a colour or a material that it can't be pressed.</summary>
sealed class ButtonBase : GorvashButton
{
    [Inject] readonly SoundService _sounds = null!;

    public string SoundName { get; init; } = Sounds.Click;

    /// <summary>The colours of the background. It fades from one to the other.</summary>
    public (Colour Enabled, Colour Disabled)? Colours { get; init; }

    public (UIMaterial Enabled, UIMaterial Disabled)? Materials { get; init; }

    protected override void InitializeInternal() => OnInteractableSet();

    protected override void OnInteractableSet()
    {
        if (!IsInitialized) return;

        if (Colours is { } colours) SetColorBackground(Interactable ? colours.Enabled : colours.Disabled);
        if (Materials is { } materials) Background.Material = Interactable ? materials.Enabled : materials.Disabled;
    }

    protected override void PlaySound() => _sounds.PlaySound(SoundName);
}
