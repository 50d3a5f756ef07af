using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// Heroes' skins by id, each with a `SkinViewData` at its root.
sealed class SkinTemplates : Catalogue<Node>
{
    /// A plate that touches its hero leaves no doubt whose it is.
    const float SunkOntoHead = 18;

    public SkinTemplates() : base("skin", () => Skin(HeroToy.Placeholder))
    {
        foreach (var hero in HeroToy.All.Concat(HeroToy.Skins)) Add(hero.SkinId, () => Skin(hero));
    }

    static Node Skin(HeroToy hero)
    {
        // Only the usual looks are built ahead: few of the skins turn up in any one match.
        hero.Model.Prepare();

        var toy = hero.Create(inMatch: true);
        var chest = new Node("Chest") { LocalPosition = new Vector3(0, 0.9f, 0) };
        var data = new SkinViewData
        {
            TopWidgetOffset = Overhead.Above(hero.Height) - Vector2.UnitY * SunkOntoHead,
            CharacterAnimations = new CharacterAnimations(toy.Require<HeroPuppet>().Animator),
            EntityShaker = toy.Add(EntityShaker.ForToys()),
            TargetPoint = chest,
            ParticlesSpawnPosition = chest,
        };
        toy.Add(new CharacterMaterialController());
        var face = new Node("Face") { LocalPosition = new Vector3(0, hero.Height * 0.55f, 0) };
        face.Add(new Clearing(radius: 0.8f));
        return new Node(hero.SkinId) { data, data.CharacterAnimations, toy, chest, face };
    }
}
