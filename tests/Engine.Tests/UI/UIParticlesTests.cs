using System.Numerics;
using Gorvash.Engine.UI;

namespace Gorvash.Engine.Tests.UI;

public class UIParticlesTests
{
    [Fact]
    public void Says_once_when_the_last_particle_of_all_emitters_is_gone()
    {
        var particles = new UIParticles(
            new UIEmitter("disc") { Burst = 5, Life = .2f },
            new UIEmitter("disc") { Delay = .5f, Rate = 20, Duration = .5f, Life = .5f });
        var screen = new Screen(new Node("Burst", Place.Centre(0, 0)) { particles });
        var ends = 0;
        particles.Finished += () => ends++;

        particles.Play();
        Assert.Equal(5 * 6, screen.Draw().Vertices.Length);
        screen.Tree.Run(1.3f);
        Assert.Equal(0, ends);
        screen.Tree.Run(1);

        Assert.Equal((1, 0, false), (ends, particles.Count, particles.IsPlaying));
    }

    [Theory]
    [InlineData(true, 1260)]
    [InlineData(false, 960)]
    public void Particles_follow_their_node_or_stay_behind(bool follows, float x)
    {
        var emitter = new UIEmitter("disc") { Burst = 1, Follows = follows };
        var screen = new Screen(new Node("Comet", Place.Centre(0, 0)) { new UIParticles(emitter) { PlaysAtOnce = true } });

        screen["Comet"].Rect.Position = new Vector2(300, 0);

        Assert.Equal(x, screen.Draw().Vertices.ToArray().Average(vertex => vertex.At.X), .1f);
    }
}
