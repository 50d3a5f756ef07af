using Autofac;
using Gorvash.Engine;

namespace Gorvash.MatchView.Tests.Looks;

/// <summary>A scene with the templates and effects of a match, and no match.</summary>
public abstract class LooksFixture : IDisposable
{
    protected LooksFixture()
    {
        Tree.ScreenSize = new(1280, 720);
        Scene = Tree.LoadScene("Looks", SceneMode.Single, builder => builder.RegisterModule<MatchLooksModule>());
        Effects = Scene.Scope.Resolve<IParticlesEffectsService>();
        Effects.Initialize(Scene.Scope.Resolve<IParticlesEffectsEventsListener>());
    }

    protected NodeTree Tree { get; } = Showroom.NewTree();
    protected Scene Scene { get; }
    protected IParticlesEffectsService Effects { get; }

    public void Dispose() => Tree.Dispose();

    protected CharacterViewData Hero(string heroId = "HERO_DIZ", string skinId = "SKIN_DIZ_DEFAULT")
    {
        var hero = Scene.Add(CharacterViewData.Create()).Require<CharacterViewData>();
        hero.Initialize(heroId, skinId);
        return hero;
    }
}
