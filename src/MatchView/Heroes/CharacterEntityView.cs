using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.World;
using Gorvash.Lockstep;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView;

public sealed class CharacterEntityView : GameEntityView<CharacterViewData>
{
    /// <summary>A hero is shown once it is confirmed, since its name and skin are read from the verified frame.</summary>
    public sealed class Factory(SimulationRunner runner) : IEntityViewFactory
    {
        public GameEntityView? Create(Frame frame, EntityRef entity, Node container) =>
            frame.Has<Character>(entity) && runner.CurrentVerifiedFrame.Has<Character>(entity)
                ? container.Add(CharacterViewData.Create()).Add(new CharacterEntityView())
                : null;
    }

    public override float TargetIndicatorScale => Node.Require<CharacterViewData>().TargetIndicatorScale;
}

/// <summary>The root of a hero's view. It loads the skin, gives access to its parts, and has a ring that shows whose hero it is.</summary>
public sealed class CharacterViewData : Component
{
    readonly CharacterSkinLoader _skinLoader = new();
    readonly FloorMarker _ring = new() { Radius = 0.8f, InnerMask = 0.45f, InnerStrength = 0 };
    SkinViewData? _skin;

    public EntityHighlightEffect EntityHighlightEffect { get; } = new();

    public Vector2 TopWidgetOffset => Skin.TopWidgetOffset;
    public float TargetIndicatorScale => Skin.TargetIndicatorScale;
    public CharacterAnimations CharacterAnimations => Skin.CharacterAnimations;
    public EntityShaker EntityShaker => Skin.EntityShaker;
    public Node TargetPoint => Skin.TargetPoint;
    public Node ParticlesSpawnPosition => _skin?.ParticlesSpawnPosition ?? Node;
    public string ParticlesShieldActivate => Skin.ParticlesShieldActivate;
    public string ParticlesShieldDeactivate => Skin.ParticlesShieldDeactivate;
    public string ParticlesShieldHit => Skin.ParticlesShieldHit;
    public string ParticlesShieldIdle => Skin.ParticlesShieldIdle;

    SkinViewData Skin => _skin ?? throw new InvalidOperationException($"'{Node.Path}' has no skin yet. Call Initialize first.");

    public static Node Create()
    {
        var data = new CharacterViewData();
        data.SetLocal(false);
        var arrival = new Particles(Emitters.Wave(Palette.Cream, 1.8f, 0.45f),
            Emitters.Puffs(Palette.Dust, 8, 4.5f, 0.4f))
        {
            PlaysAtOnce = true,
        };
        return new Node("Hero")
        {
            data, data._skinLoader, data.EntityHighlightEffect, data._ring, new Shadow(0.6f), new FootDust(), arrival,
        };
    }

    public void Initialize(string characterId, string skinId)
    {
        _skin?.Node.Destroy();
        _skin = _skinLoader.LoadSkin(characterId, skinId, Node);
        EntityHighlightEffect.LoadRenderers();

        _skin.Node.LocalScale = new Vector3(0.5f, 0.1f, 0.5f);
        _skin.Node.TweenScale(1, 0.35f).Eased(Ease.OutBack);
    }

    public void SetLocal(bool isLocal)
    {
        var colour = isLocal ? Palette.Mint : Palette.Coral;
        _ring.Edge = colour;
        _ring.Fill = colour.WithAlpha(isLocal ? 0.55f : 0.3f);
        _ring.EdgeWidth = isLocal ? 0.13f : 0.09f;
    }
}

sealed class CharacterSkinLoader : Component
{
    [Inject] readonly SkinTemplates _skins = null!;

    /// <summary>Creates a skin under `container`. A missing skin is replaced by the hero's default one, or else by a placeholder.</summary>
    public SkinViewData LoadSkin(string characterId, string skinId, Node container)
    {
        if (!_skins.Has(skinId))
        {
            Log.Error($"Skin {skinId} not found!!!");
            string usual = HeroToy.Of(characterId).DefaultSkinId;
            if (_skins.Has(usual)) skinId = usual;
        }
        return container.Add(_skins.Make(skinId)).Require<SkinViewData>();
    }
}
