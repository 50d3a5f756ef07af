using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.MatchView.Tests.Looks;

public sealed class AttackLookTests : LooksFixture
{
    [Theory]
    [InlineData(0, "left", false, "right")]
    [InlineData(1, "left", false, "left")]
    [InlineData(1, ParticleUtils.NONE, false, "right")]
    [InlineData(2, "left", true, "RIGHT")]
    [InlineData(3, "left", true, "LEFT")]
    [InlineData(3, ParticleUtils.NONE, true, "RIGHT")]
    public void The_start_effect_follows_the_hand_and_the_ultimate(int count, string left, bool ultimate, string expected)
    {
        var data = new WithDefinitiveAttackViewData
        {
            RightStartParticles = "right", LeftStartParticles = left,
            StartWithDefinitiveParticles = "RIGHT", LeftStartWithDefinitiveParticles = "LEFT",
        };

        data.SetData(ultimate, count);

        Assert.Equal(expected, data.StartParticles);
    }

    [Theory]
    [InlineData(2.5f, 1, true)]
    [InlineData(-2, 0, true)]
    [InlineData(10, 4, false)]
    public void A_lobbed_attack_is_as_high_as_it_has_come_whatever_its_size(float x, float height, bool stillFlying)
    {
        var flight = new CurvedAttackViewVerticalController(new Curve((0, 0), (1, 4))) { ShouldAnimate = true };
        var data = new AttackViewData { VerticalController = flight };
        var attack = Scene.Add(new Node("Attack") { data, new Node("Body") { flight } });
        data.SetVerticalControllerData(Vector3.Zero, new Vector2(10, 0));

        attack.Position = new Vector3(x, 0, 0);
        flight.Tick();
        data.SetSize(new Vector3(3));

        Assert.Equal(height, flight.Node.Position.Y, 3);
        Assert.Equal(stillFlying, flight.IsAnimating);
    }
}
