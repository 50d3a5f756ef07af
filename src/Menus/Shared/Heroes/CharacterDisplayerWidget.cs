namespace Gorvash.Menus;

/// <summary>Shows a hero's moving toy on a screen, the same as in a match. Empty until `ShowRender` is called.</summary>
sealed class CharacterDisplayerWidget : BaseWidget
{
    [Inject] readonly UIParticlesEffectsUseCases _effects = null!;

    [Assigned] internal CharacterDisplayerView Toy = null!;
    [Assigned(Optional = true)] internal SpinByDrag? Spin;

    /// <summary>The button over the toy. Null unless the displayer was built as clickable.</summary>
    [Assigned(Optional = true)] public GorvashButton? CharacterButton;

    public string? SkinId { get; private set; }

    /// <summary>Shows a skin. Does nothing if `skinId` is null or empty.</summary>
    public void ShowRender(string? skinId, ToyMood mood = ToyMood.Idle)
    {
        if (string.IsNullOrEmpty(skinId)) return;
        var isNew = skinId != SkinId;
        if (isNew) ResetRotationInstantly();

        SkinId = skinId;
        Toy.Node.Active = true;
        Toy.Show(skinId, mood);
        if (isNew && Toy.Hero == HeroToy.Placeholder && !Toy.IsPicture)
            Log.Error($"There is neither a toy nor a picture for the skin '{skinId}'.");
    }

    public void ReleaseRender()
    {
        SkinId = null;
        ResetRotationInstantly();
        Toy.Node.Active = false;
    }

    /// <summary>Sets one of the puppet's triggers, such as `HeroPuppet.Attack`. Does nothing while no skin is shown.</summary>
    public void PlayAnimation(string trigger)
    {
        if (SkinId is not null) Toy.Animator?.SetTrigger(trigger);
    }

    /// <summary>Lets the toy hop twice, in a shower of sparks.</summary>
    public void Cheer()
    {
        _effects.ShowParticleExplosion(UIParticlesEffects.Sparks, Toy.Node);
        ShowRender(SkinId, ToyMood.Cheering);
        Node.KillTweens();
        Node.After(1.6f, () => ShowRender(SkinId));
    }

    public void ResetRotationInstantly() => Spin?.Reset();

    protected override void InitializeInternal() => ReleaseRender();

    protected override void DisposeInternal() => ReleaseRender();
}
