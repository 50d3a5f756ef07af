using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Look;

namespace Gorvash.MatchView.Tests.Looks;

/// <summary>The view must have everything that the content names: heroes, attacks, effects and stages.</summary>
public sealed class TemplateTests
{
    static readonly AssetDatabase Assets = SimContent.Load();

    [Fact]
    public void Every_hero_and_every_attack_of_the_content_has_a_look_and_every_look_its_effects()
    {
        var heroes = GorvashGameStaticModel.From(GameDataDocument.Assemble()).gorvashCharacters.Values;
        var attacks = new AttackTemplates();
        string[] named = [.. Assets.All.OfType<EntityPrototype>().Where(p => p.Path.Contains("/Attacks/")).Select(p => p.View)
            .OfType<string>()];
        var effects = EffectTemplates.Settings.ParticleSetups.Select(setup => setup.Type).Append(ParticleUtils.NONE).ToHashSet();

        Assert.NotEmpty(heroes);
        Assert.All(heroes, hero => Assert.NotSame(HeroToy.Placeholder, HeroToy.Of(hero.Id)));
        Assert.All(heroes.SelectMany(hero => hero.skins!), skin => Assert.Equal(skin, HeroToy.Of(skin).SkinId));
        Assert.NotEmpty(named);
        Assert.All(named, name => Assert.True(attacks.Has(name), name));
        foreach (var data in attacks.Names.Select(name => attacks.Make(name).Require<AttackViewData>()))
            Assert.Subset(effects, new HashSet<string> { data.StartParticles, data.ImpactParticles, data.EndParticles });
    }

    [Theory]
    [InlineData("Courtyard")]
    [InlineData("Kilnyard")]
    [InlineData("Moonpond")]
    public void What_blocks_is_what_one_sees(string stageId)
    {
        var map = Assets.Find<Map>($"Maps/{stageId}")!;
        var stage = new StageTemplates().Make(stageId);
        var standing = stage.GetAllInChildren<ModelRenderer>().SelectMany(renderer => renderer.Model.Mesh(Fineness.Normal).Places)
            .Where(place => place.Y is > 0.15f and < 1).Select(place => new Vector2(place.X, place.Z)).ToArray();
        var layout = new StageLayout(map);
        StaticCollider[] lasting = [.. map.StaticColliders.Where(collider => !collider.Name.StartsWith("gate_"))];

        // How far a place is from a collider's outline; negative inside.
        static float Beyond(StaticCollider collider, Vector2 place)
        {
            var unturn = Matrix3x2.CreateRotation(-collider.Rotation.ToFloat());
            var way = Vector2.Abs(Vector2.Transform(place - collider.Position.ToVector2(), unturn));
            if (!collider.Shape.IsBox) return way.Length() - collider.Shape.Radius.Raw / 65536f;
            return MathF.Max(way.X - collider.Shape.Extents.X.Raw / 65536f, way.Y - collider.Shape.Extents.Y.Raw / 65536f);
        }

        Assert.DoesNotContain(standing, place => layout.Outside(place) < 0 && lasting.All(c => Beyond(c, place) > 0.4f));
        Assert.All(lasting, collider => Assert.Contains(standing, place => MathF.Abs(Beyond(collider, place)) < 0.07f));
    }

    [Fact]
    public void A_crowded_fight_takes_few_calls_and_allocates_next_to_nothing()
    {
        using var tree = Showroom.NewTree();
        var sample = new Throng();
        tree.LoadScene(sample.Name, SceneMode.Single, sample.Install, sample.Build);
        var renderer = new WorldRenderer(tree);
        var picture = new Picture { Width = 1280, Height = 720 };
        long Play(int pictures)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < pictures; i++)
            {
                tree.Step(1 / 60f);
                renderer.Prepare(picture);
            }
            return (GC.GetAllocatedBytesForCurrentThread() - before) / pictures;
        }

        Play(400);

        Assert.InRange(Play(200), 0, 200);
        Assert.InRange(renderer.Batches, 8, 60);
    }
}
