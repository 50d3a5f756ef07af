using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>Heroes' skins by id, each with a `SkinViewData` at its root.</summary>
sealed class SkinTemplates : Catalogue<Node>
{
    /// <summary>Lowers the widgets over a hero by so many layout units. They touch its head, to make clear whose they are.</summary>
    const float SunkOntoHead = 18;

    public SkinTemplates() : base("skin", () => Skin(HeroToy.Placeholder))
    {
        foreach (var hero in HeroToy.All.Concat(HeroToy.Skins)) Add(hero.SkinId, () => Skin(hero));
    }

    static Node Skin(HeroToy hero)
    {
        // Starts building the skin's mesh. `MatchLooks` only builds the default skins beforehand, since few others appear in a match.
        hero.Model.Prepare();

        var toy = hero.Create(inMatch: true);
        var chest = new Node("Chest") { LocalPosition = new Vector3(0, 0.9f, 0) };
        var data = new SkinViewData(ShieldLook.SuffixOf(hero.SkinId))
        {
            TopWidgetOffset = Overhead.Above(hero.Height) - Vector2.UnitY * SunkOntoHead,
            CharacterAnimations = new CharacterAnimations(toy.Require<HeroPuppet>().Animator),
            EntityShaker = toy.Add(EntityShaker.ForToys()),
            TargetPoint = chest,
            ParticlesSpawnPosition = chest,
        };
        toy.Add(new CharacterMaterialController(hero.Height));
        var face = new Node("Face") { LocalPosition = new Vector3(0, hero.Height * 0.55f, 0) };
        face.Add(new Clearing(radius: 0.8f));
        return new Node(hero.SkinId) { data, data.CharacterAnimations, toy, chest, face };
    }
}

/// <summary>The root of a hero's skin: where widgets and effects attach to it, and which shield effects it uses.</summary>
sealed class SkinViewData(string shieldSuffix = "") : Component
{
    public const string ShieldActivate = "SHIELD_ACTIVATE_SKIN_", ShieldDeactivate = "SHIELD_DEACTIVATE_SKIN_";
    public const string ShieldHit = "SHIELD_HIT_SKIN_", ShieldIdle = "SHIELD_IDLE_SKIN_", DefaultShield = ShieldLook.DefaultSuffix;

    public string CharacterType => Node.Name;

    /// <summary>Offset on screen from the hero's feet to the widgets above it, in layout units.</summary>
    public required Vector2 TopWidgetOffset { get; init; }
    public float TargetIndicatorScale { get; init; } = 1.03f;

    public required CharacterAnimations CharacterAnimations { get; init; }
    public required EntityShaker EntityShaker { get; init; }

    /// <summary>Where souls fly to.</summary>
    public required Node TargetPoint { get; init; }
    public required Node ParticlesSpawnPosition { get; init; }

    public string ParticlesShieldSuffix { get; } = shieldSuffix is "" ? DefaultShield : shieldSuffix;
    public string ParticlesShieldActivate => field ??= ShieldActivate + ParticlesShieldSuffix;
    public string ParticlesShieldDeactivate => field ??= ShieldDeactivate + ParticlesShieldSuffix;
    public string ParticlesShieldHit => field ??= ShieldHit + ParticlesShieldSuffix;
    public string ParticlesShieldIdle => field ??= ShieldIdle + ParticlesShieldSuffix;
}

/// <summary>Can make the model on its node translucent. Also shows a hero through large foes, so that it isn't lost in a crowd.</summary>
sealed class CharacterMaterialController(float height) : Component
{
    const float Through = .5f, FadeSeconds = .15f;

    /// <summary>Heights to check, as shares of the hero's. It shows through foes if two are hidden. If not, its face is visible.</summary>
    static readonly float[] Places = [.3f, .55f, .8f];

    public void SetInvisibleMaterial() => SetOpacity(0.5f);

    public void SetVisible() => SetOpacity(1);

    protected override void OnLateUpdate()
    {
        if (Node.Get<ModelRenderer>() is not { Material: var material } || Camera.Of(Tree) is not { } camera) return;
        var step = Through / FadeSeconds * Clock.Delta;
        material.Through = Math.Clamp(material.Through + (IsHidden(camera.WindowLens) ? step : -step), 0, Through);
    }

    bool IsHidden(in Lens lens)
    {
        var hidden = 0;
        foreach (var share in Places)
            if (IsHidden(Node.Position + Vector3.UnitY * height * share, lens)) hidden++;
        return hidden > 1;
    }

    bool IsHidden(Vector3 place, in Lens lens)
    {
        var foes = Tree.Running<Bulk>();
        for (var i = 0; i < foes.Count; i++)
            if (foes[i].Hides(place, lens)) return true;
        return false;
    }

    void SetOpacity(float opacity) => Node.Get<ModelRenderer>()?.Material.Opacity = opacity;
}
