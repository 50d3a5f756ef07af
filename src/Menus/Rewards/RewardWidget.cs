using System.Numerics;
using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>One reward. It comes wrapped, trembles, and bursts open.</summary>
sealed class RewardWidget : PooledWidget<RewardOpeningUIModel>
{
    const float HeapWidth = 440, ToyWidth = 1240, TrembleSeconds = .3f, CountSeconds = .5f;

    [Inject] readonly IGorvashMusicService _music = null!;
    [Inject] readonly IGorvashSoundService _sounds = null!;
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal Node Gift = null!, HeapSide = null!, ToySide = null!;
    [Assigned] internal UIParticles Burst = null!;
    [Assigned] internal Image HeapLight = null!;
    [Assigned] internal ResourceWidget Heap = null!;
    [Assigned] internal CharacterDisplayerWidget Toy = null!;
    [Assigned] internal Label Name = null!, Description = null!, ArchetypeName = null!;
    [Assigned] internal IconWidget ArchetypeIcon = null!;

    public float Width => Model.IsToy ? ToyWidth : HeapWidth;

    public override void RefreshData()
    {
        Node.Rect.SizeDelta = Node.Rect.SizeDelta with { X = Width };
        HeapSide.Active = ToySide.Active = false;
        Gift.Active = true;
        Gift.LocalScale = Vector3.One;
        Gift.LocalRotation = Quaternion.Identity;
    }

    public Sequence Unwrap() => Node.Sequence().Append(Gift.Tween(TrembleSeconds, Tremble)).AppendCallback(Reveal);

    void Tremble(float t)
    {
        Gift.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, .2f * t * MathF.Sin(t * 22));
        Gift.LocalScale = new Vector3(1 + .3f * t * t);
    }

    void Reveal()
    {
        Gift.Active = false;
        Burst.Play();
        if (Model.ResourceModel is { } amount) RevealHeap(amount);
        else RevealToy();
    }

    void RevealHeap(IResourceUIModel amount)
    {
        HeapSide.Active = true;
        HeapLight.Colour = amount.Resource.Look().Colour;
        Heap.SetData(amount);
        Heap.Icon.Load(Model.PrizeIconName);
        Heap.AmountLabel.DOResource(0, amount.Amount, CountSeconds);
        _sounds.PlaySound(amount.Resource switch
        {
            eResource.MONEY => eUISound.CollectCoins,
            eResource.GEMS => eUISound.CollectGems,
            eResource.POWER_TOKENS => eUISound.CollectPowerTokens,
            eResource.ESSENCE => eUISound.CollectEssence,
            _ => eUISound.CollectGorvashPoints,
        });
    }

    void RevealToy()
    {
        var isHero = Model.PrizeType == ePrizeType.HERO;
        ToySide.Active = true;
        Toy.ShowRender(Model.PrizeIconName, ToyMood.Cheering);
        Name.Text = Model.Name;
        Description.Text = Model.Description;
        ArchetypeIcon.Load(isHero ? Model.ArchetypeIcon : "icon_skins");
        ArchetypeName.Text = isHero ? Model.ArchetypeName : _texts.Get("UI_REWARD_SKIN");

        if (isHero)
        {
            _music.SetMusicContext(MusicContexts.NewHeroUnlocked);
            _sounds.PlaySound(Model.PrizeIconName, eCharacterSound.Emote);
        }
        else
        {
            _sounds.PlaySound(eUISound.SkinUnlocked);
        }
    }
}
