using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>
/// A match with kinds of assets that no league uses. Heroes only see what is in front of them. Hits poison heroes who are nearly out, and
/// nearly all foes. Bots stroll, and foes walk straight towards their target and leave a cold area where they are defeated.
/// </summary>
sealed class PracticeRules(RuntimeConfig config) : MatchRules(config)
{
    /// <summary>Puts `PracticeSystem` first. Otherwise defeated foes would be destroyed before it is told of them.</summary>
    public override IEnumerable<SystemBase> CreateSystems() => [new PracticeSystem(), .. base.CreateSystems()];

    sealed class PracticeSystem : SystemBase, ISignalOnAttackHitEntity, ISignalOnEntityDefeated
    {
        const int SightDegrees = 120;

        static readonly AssetRef<AIData> Straight = AssetRef<AIData>.Static("Practice/Straight");
        static readonly AssetRef<DetectionData> Ahead = AssetRef<DetectionData>.Static("Practice/Ahead");
        static readonly AssetRef<BTRoot> Stroll = AssetRef<BTRoot>.Static("Practice/Stroll");
        static readonly AssetRef<SkillConditional> PlainHit = AssetRef<SkillConditional>.Static("Practice/PlainHit");
        static readonly AssetRef<SkillConditional> NearlyOut = AssetRef<SkillConditional>.Static("Practice/NearlyOut");

        /// <summary>Only holds the health up to which a hit poisons.</summary>
        static readonly SkillData Poisoning = new() { levelData = [new() { triggerConditionValues = [600] }] };

        static readonly AlteredStateConfiguration[] Poison = [new() { Type = eAlteredStateType.Toxic, Duration = 2 }];
        static readonly AlteredStateConfiguration[] Chill = [new() { Type = eAlteredStateType.Cold, Duration = 2 }];

        public override void Tick(Frame frame)
        {
            foreach (var foe in frame.With<Enemy>()) frame.Get<Enemy>(foe).AI = Straight;
            foreach (var hero in frame.With<Character, Detection>())
                if (frame.Get<Detection>(hero).DetectionData != Ahead) Prepare(frame, hero);
        }

        public void OnAttackHitEntity(Frame frame, EntityRef attack, EntityRef source, EntityRef target)
        {
            var hit = new SkillParameters(SkillKeys.Attack) { Attack = attack };
            if (Holds(PlainHit, source) && Holds(NearlyOut, target)) AlteredStatesHelper.Apply(frame, attack, source, target, Poison);

            bool Holds(AssetRef<SkillConditional> condition, EntityRef owner) =>
                frame.Find(condition)!.IsMet(frame, new(default, owner, Poisoning, LevelNumber: 1, hit));
        }

        public void OnEntityDefeated(Frame frame, EntityRef target, EntityRef sourceOfLastDamage)
        {
            if (!frame.Has<Enemy>(target)) return;

            var chill = AttackCreationHelpers.CreateAttackFromEntityPrototypePath(frame, "LAST_CHILL", target);
            var configuration = AttackConfiguration.GenerateAreaBaseConfiguration(damage: 0, extent: 2) with { AlteredStates = Chill };
            AttackCreationHelpers.ConfigureAreaAttack(frame, chill, target, target, target, configuration);
        }

        static void Prepare(Frame frame, EntityRef hero)
        {
            ref var sight = ref frame.Get<Detection>(hero);
            (sight.DetectionData, sight.Angle) = (Ahead, SightDegrees);
            if (frame.TryGet<BTAgent>(hero, out var mind)) mind.Value.Start(frame, Stroll);
        }
    }
}
