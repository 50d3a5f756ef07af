using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.World;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>Every hero in every movement, one movement per row. It shows whether the heroes can still be told apart at a glance.</summary>
sealed class HeroesSample : ISample
{
    const float Across = 2.15f, Behind = 4.9f;

    /// <summary>The heroes' yaw in each row, in degrees, and what their animators are told.</summary>
    static readonly (float Yaw, Action<Animator> Tell)[] Rows =
    [
        (180, _ => { }),
        (125, animator => animator.SetFloat(HeroPuppet.Speed, 4.5f)),
        (140, animator => animator.SetTrigger(HeroPuppet.Attack)),
        (180, animator => animator.SetBool(HeroPuppet.Cheering, true)),
        (165, animator => animator.SetTrigger(HeroPuppet.Defeated)),
    ];

    public string Name => "heroes";
    public float ShotAfter => 2.1f;

    public void Build(Scene scene)
    {
        var camera = new Camera
        {
            FieldOfView = 14.6f, Near = 35, Far = 90, Background = Colour.Rgb(0xB08E6A), Vignette = 0.4f, Ink = 0.8f,
        };
        scene.Add(new Node("Camera") { camera });
        camera.Aim(new Vector3(0.8f, 0.8f, -2.12f * Behind), 32, 60);

        foreach (var (row, (yaw, tell)) in Rows.Index())
        {
            foreach (var (column, hero) in HeroToy.All.Index())
            {
                var toy = Stand(hero.Create(), column, 0.6f);
                var animator = toy.Require<Animator>();
                tell(animator);
                if (row == 2) toy.Sequence().AppendCallback(() => tell(animator)).AppendInterval(1).Looped(-1);
            }

            Node Stand(Node toy, int column, float radius)
            {
                toy.Add(new Shadow(radius));
                (toy.LocalPosition, toy.Yaw) = (new Vector3((column - 4) * Across, 0, -row * Behind), yaw);
                return scene.Add(toy);
            }
        }
    }
}
