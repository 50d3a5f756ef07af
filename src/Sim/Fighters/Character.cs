using System.Runtime.CompilerServices;
using Newtonsoft.Json;

namespace Gorvash.Sim;

/// A hero: its hero data id and definitive-technique aiming state.
[FrameData(647)]
public partial struct Character : IComponent
{
    /// The hero faces the definitive technique's aim.
    public bool RotateWithDefinitive;
    /// Last non-zero aim of the definitive technique.
    public FPVector2 PreviousValidDefinitiveDirection;
    /// Id of the hero's character data asset.
    public QStringUtf8_27 DataId;
    /// How much health each player has struck off it so far.
    public InlineArray4<FP> StruckOff;

    /// Who did the most to bring it down, of those still standing. None if no rival has struck it.
    public readonly EntityRef FindConqueror(Frame frame)
    {
        var (conqueror, most) = (EntityRef.None, FP.Zero);
        foreach (var rival in frame.With<PlayerLink>())
        {
            var harm = StruckOff[frame.Get<PlayerLink>(rival).PlayerRef];
            if (harm > most) (conqueror, most) = (rival, harm);
        }

        return conqueror;
    }
}

/// One player's hero as it enters a match. Its path differs from player to player. The player sends it, so nothing in it may be null.
[AssetKind(179)]
[JsonObject(ItemRequired = Required.DisallowNull)]
public sealed class CharacterData : Asset
{
    public const string PROTOTYPE_PATH_FORMAT = "Resources/DB/Characters/Entities/{0}_ENTITY|EntityPrototype";

    /// Which hero this is; it hides the number that the asset database gave.
    public new QStringUtf8_27 Id;
    public int Level;
    public int Elo;
    public QStringUtf8_27 SkinId;
    public QStringUtf8_27 ShopGeneratorId;
    /// Empty for a hero without one.
    public QStringUtf8_27 PassiveSkillId;
    public List<QStringUtf8_27> SkillTreeIds = [];
    public List<InitialStatValue> InitialStatValues = [];

    public string PrototypePath => string.Format(PROTOTYPE_PATH_FORMAT, Id);
}

/// What holds for all heroes of a match.
[AssetKind(173)]
public sealed class CharacterCommonData : Asset
{
    static readonly QStringUtf8_27 DataId = CharacterConstants.CHARACTER_COMMON_DATA;

    /// For whoever defeats a hero; the whole part counts.
    public FP CharacterSoulsOnDefeat;
    public FP CharacterPointsOnDefeat;
    /// How much the upper hand is worth: at 2, a blow at a rival who is 20 % ahead in health does 40 % less.
    public FP UpperHand;
    /// How long a hero stays chipped whom a rival's ultimate has struck.
    public FP SecondsChipped;
    /// The share of the wait for the next ultimate that is over as soon as one strikes a rival who isn't healthier.
    public FP ChargeOnStrike;
    /// A hero cracks whenever it has lost another such share of its health. Light falls out, for the rival who struck it.
    public FP ShareToACrack;
    /// What the light mends, as a share of the striker's own health. It mends only a striker who has the upper hand.
    public FP HealthOnCrack;
    public int SoulsOnCrack;
    public int PointsOnCrack;
    /// What a broken hero leaves at the feet of whoever did the most to break it. None if it is empty.
    public QStringUtf8_27 BoosterOnDefeat;
    /// The time between the shots of a burst.
    public FP MultipleAttackCadence = FP.One / 10;
    public int InitialSouls;
    /// More of them for each level that a hero is behind the highest in the match.
    public int SoulsPerLevelBehind;
    public int InitialPoints;
    public Dictionary<EStatType, StatLimit> StatLimits = [];

    /// Null, with an error in the log, when the match was set up without it.
    public static CharacterCommonData? Of(Frame frame) => frame.FindDynamic<CharacterCommonData>(DataId);
}

public static class CharacterConstants
{
    public const string CHARACTER_COMMON_DATA = "CHARACTER_LIMITS";
    public const string PLAYER_PREFIX = "Player_";

    /// Players are counted from 1, slots from 0.
    public static string GetPlayerId(int slot) => PLAYER_PREFIX + (slot + 1);
}
