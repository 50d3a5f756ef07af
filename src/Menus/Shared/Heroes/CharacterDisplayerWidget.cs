namespace Gorvash.Menus;

/// <summary>A hero on a screen, alive: the same toy as in the match. Empty until it is given a skin.</summary>
sealed class CharacterDisplayerWidget : BaseWidget
{
    [Inject] readonly UIParticlesEffectsUseCases _effects = null!;

    [Assigned] internal CharacterDisplayerView Toy = null!;
    [Assigned(Optional = true)] internal SpinByDrag? Spin;

    /// <summary>Over the toy, where it was built to be clicked.</summary>
    [Assigned(Optional = true)] public GorvashButton? CharacterButton;

    public string? SkinId { get; private set; }

    /// <summary>Without a skin, it stays as it is.</summary>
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

    /// <summary>One of the puppet's triggers, such as `HeroPuppet.Attack`. Nothing happens while it is empty.</summary>
    public void PlayAnimation(string trigger)
    {
        if (SkinId is not null) Toy.Animator?.SetTrigger(trigger);
    }

    /// <summary>Two hops for joy, in a shower of sparks.</summary>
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
