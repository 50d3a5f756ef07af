/*
 * Strikes once with a circular blast around the hero, so the aim doesn't change where it lands.
 * SetData fills in the values, GetShapeValues reports the blast's size as its reach, and
 * StartInternal deals the damage together with a temporary slowdown. The finish has nothing to
 * undo here, because the slowdown carries its own duration.
 */
namespace Gorvash.Sim;

/// <summary>One wide blast. It slows everyone it hits for as long as the technique is active.</summary>
public sealed class RidadezDefinitiveTechniqueData : DefinitiveTechniqueData
{
    public FP recoil;
    public FP size;

    /// <summary>The share of their maximum speed that slowed fighters keep.</summary>
    public FP lowerMaxSpeedAmount;

    public AlteredStateConfiguration[] alteredStateConfigurations = [];

    public override void SetData(IReadOnlyDictionary<string, FP> values, StatEffect[] effects, AlteredStateConfiguration[] states)
    {
        recoil = Named(values, "RECOIL");
        size = Named(values, "SIZE");
        lowerMaxSpeedAmount = Named(values, "LOWER_SPEED_AMOUNT");
        alteredStateConfigurations = states;
    }

    public override DefinitiveTechniqueShapeValues GetShapeValues(Frame frame, EntityRef hero) =>
        new(eDefinitiveTechniqueShape.Circle, size);

    protected override void StartInternal(Frame frame, FPVector2 aim, ref DefinitiveTechnique technique)
    {
        // The duration comes from GetTTL, because the component sets technique.TTL only after
        // Start returns, so here it still holds an earlier value.
        var slowness = new StatEffect
        {
            Application = EStatModifierApplication.Temporary,
            StatType = EStatType.MaxSpeed,
            Operation = EOperation.Multiply,
            Amount = lowerMaxSpeedAmount,
            Duration = GetTTL(frame, technique.Source, aim),
        };

        Blast(frame, technique, AttackConfiguration.GenerateAreaBaseConfiguration(DamageOf(frame, technique.Source), size) with
        {
            StatModifiers = new(in slowness),
            Recoil = recoil,
            AlteredStates = alteredStateConfigurations,
        });
    }
}
