namespace Gorvash.Sim.Tests;

public class TutorialCommandTests
{
    [Fact]
    public void The_tutorial_readies_and_fires_the_ultimate_of_every_hero()
    {
        using var match = ArenaMatch.Quiet();
        Assert.DoesNotContain(Ultimates(), ultimate => ultimate.IsReady);

        match.Send(0, new Tutorial_DefinitiveForceReady());
        Assert.All(Ultimates(), ultimate => Assert.True(ultimate.IsReady));

        match.Send(0, new Tutorial_DefinitiveTrigger { Direction = FPVector2.Right });
        Assert.All(Ultimates(), ultimate => Assert.Equal((false, FPVector2.Right), (ultimate.IsReady, ultimate.Direction)));

        DefinitiveTechnique[] Ultimates() => [Of(match.Hero(0)), Of(match.Hero(1))];

        DefinitiveTechnique Of(EntityRef hero) =>
            match.Frame.Get<DefinitiveTechnique>(match.Frame.Get<CharacterTechniques>(hero).DefinitiveTechnique);
    }
}
