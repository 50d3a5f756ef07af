namespace Gorvash.Match;

/// <summary>Fires its ultimate as soon as possible, without aiming. So the ultimate goes wherever the hero happens to look.</summary>
public sealed class HastyPilot : FighterPilot
{
    protected override void AimUltimate(Frame frame, PlayerRef player, EntityRef hero, ref Input input)
    {
        var isReady = Character.TryGetDefinitive(frame, hero, out var technique) && technique.Value.IsReady;
        input.DefinitiveActionButton = isReady && frame.Number % 2 == 0;
    }
}
