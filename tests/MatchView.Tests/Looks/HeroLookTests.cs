using System.Numerics;
using Autofac;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.World;

namespace Gorvash.MatchView.Tests.Looks;

public sealed class HeroLookTests : LooksFixture
{
    static float Tint(CharacterViewData hero)
    {
        var material = hero.Node.GetInChildren<ModelRenderer>()!.Material;
        return material.TintAmount * material.TintColor.A;
    }

    /// <summary>Returns the direction in which the model faces in the picture, which shows its left and right exchanged.</summary>
    static float ShownYaw(CharacterViewData hero)
    {
        var toy = hero.Node.GetInChildren<ModelRenderer>()!;
        var placed = new Matrix4x4[1];
        toy.Posture.Place([new Mesh.Joint(0, Vector3.Zero)], Matrix4x4.CreateScale(-1, 1, 1) * toy.Node.WorldMatrix, placed);
        return MathF.Atan2(placed[0].M31, placed[0].M33) / Sums.Degree;
    }

    [Theory]
    [InlineData("HERO_ZODO", "SKIN_ZODO_DEFAULT")]
    [InlineData("HERO_UNHEARD_OF", "SKIN_NOBODY_DEFAULT")]
    public void A_missing_skin_is_logged_and_something_stands_in(string heroId, string shown)
    {
        using var log = Log.Capture();

        var hero = Hero(heroId, "SKIN_LOST");

        Assert.Contains(log.Lines, line => line.Contains("Skin SKIN_LOST not found!!!"));
        Assert.Equal(shown, hero.Node.GetInChildren<SkinViewData>()!.CharacterType);
    }

    [Fact]
    public void A_missing_foe_is_logged_and_something_stands_in()
    {
        using var log = Log.Capture();
        var foe = Scene.Add(EnemyViewData.Create("DRAGON")).Require<EnemyViewData>();

        foe.Initialize();

        Assert.Contains(log.Lines, line => line.Contains("DRAGON"));
        Assert.NotNull(foe.Node.GetInChildren<ModelRenderer>());
    }

    [Fact]
    public void Heroes_of_one_name_flash_each_in_its_own_time()
    {
        CharacterViewData first = Hero(), second = Hero();

        first.EntityHighlightEffect.HighlightPingPong(eEntityHightlightState.Damage);
        Tree.Run(0.08f);
        second.EntityHighlightEffect.HighlightPingPong(eEntityHightlightState.Damage);
        Assert.InRange(Tint(first), 0.2f, 0.4f);
        Tree.Run(0.1f);

        Assert.Equal(0, Tint(first));
        Assert.InRange(Tint(second), 0.2f, 0.4f);
    }

    [Fact]
    public void Frost_ends_a_flash_and_is_not_flashed_over()
    {
        var hero = Hero();
        var highlight = hero.EntityHighlightEffect;
        highlight.HighlightPingPong(eEntityHightlightState.Damage);
        Tree.Run(0.03f);

        highlight.HightlightActivate(eEntityHightlightState.Frozen);
        float frost = Tint(hero);
        highlight.HighlightPingPong(eEntityHightlightState.Damage);
        Tree.Run(1);

        Assert.True(frost > 0.4f);
        Assert.Equal(frost, Tint(hero));
        highlight.HighlightDeactivate();
        Assert.Equal(0, Tint(hero));
    }

    [Fact]
    public void Shakes_on_top_of_each_other_leave_it_upright()
    {
        var shaker = Hero().EntityShaker;
        shaker.Shake();
        Tree.Run(0.05f);
        Assert.NotEqual(Quaternion.Identity, shaker.Node.LocalRotation);

        shaker.Shake();
        Tree.Run(1);

        Assert.Equal(Quaternion.Identity, shaker.Node.LocalRotation);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    public void It_is_seen_turning_when_it_is_turned_round_at_once(int picturesPerSecond)
    {
        var hero = Hero();
        Tree.Run(1);
        hero.Node.Yaw = 175;

        List<float> yaws = [0];
        for (var seconds = 0f; seconds < 0.3f; seconds += 1f / picturesPerSecond)
        {
            Tree.Step(1f / picturesPerSecond);
            yaws.Add(ShownYaw(hero));
        }

        Assert.All(yaws.Zip(yaws.Skip(1), (before, now) => now - before), step => Assert.InRange(step, -1, 62));
        Assert.InRange(yaws[^1], 170, 180);
    }

    [Fact]
    public void It_attacks_while_it_runs_holds_still_when_frozen_and_stays_down_when_defeated()
    {
        var hero = Hero();
        var (animations, animator) = (hero.CharacterAnimations, hero.Node.GetInChildren<Animator>()!);
        var posture = hero.Node.GetInChildren<ModelRenderer>()!.Posture;

        animations.SetSpeed(4);
        animations.TriggerAttack(1);
        Tree.Run(0.1f);
        Assert.Equal(("Run", "Attack"), (animator.CurrentState(0), animator.CurrentState(1)));

        animations.Freeze();
        var foot = posture[1];
        Tree.Run(0.3f);
        Assert.Equal(foot, posture[1]);

        animations.Unfreeze();
        animations.TriggerGameOver(isWinner: false);
        Tree.Run(3);
        Assert.NotEqual(foot, posture[1]);
        Assert.Equal(("Defeat", "Rest"), (animator.CurrentState(0), animator.CurrentState(1)));
    }

    [Fact]
    public void The_camera_keeps_its_hero_in_one_spot_and_stays_when_the_hero_is_gone()
    {
        var cameras = Scene.Scope.Resolve<GameplayCameraService>();
        var hero = Hero().Node;
        var spot = cameras.Camera.WorldToViewport(Vector3.Zero);
        var place = hero.Position = new Vector3(9, 0, -6);

        cameras.SetCameraTarget(hero);
        Tree.Run(0.1f);
        Assert.InRange(Vector2.Distance(spot, cameras.Camera.WorldToViewport(place)), 0, 1e-5f);

        hero.Destroy();
        Tree.Run(1);
        Assert.InRange(Vector2.Distance(spot, cameras.Camera.WorldToViewport(place)), 0, 1e-5f);
    }
}
