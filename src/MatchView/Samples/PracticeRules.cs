using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>
/// A match with kinds of assets that no league uses. Heroes only see what is in front of them, bots
/// stroll, and foes walk straight towards their target and leave a cold area where they are defeated.
/// </summary>
sealed class PracticeRules(RuntimeConfig config) : MatchRules(config)
{
    /// <summary>Puts `PracticeSystem` first. Otherwise defeated foes would be destroyed before it is told of them.</summary>
    public override IEnumerable<SystemBase> CreateSystems() => [new PracticeSystem(), .. base.CreateSystems()];

    sealed class PracticeSystem : SystemBase, ISignalOnEntityDefeated
    {
        const int SightDegrees = 120;

        static readonly AssetRef<AIData> Straight = AssetRef<AIData>.Static("Practice/Straight");
        static readonly AssetRef<DetectionData> Ahead = AssetRef<DetectionData>.Static("Practice/Ahead");
        static readonly AssetRef<BTRoot> Stroll = AssetRef<BTRoot>.Static("Practice/Stroll");

        static readonly AlteredStateConfiguration[] Chill = [new() { Type = eAlteredStateType.Cold, Duration = 2 }];

        public override void Tick(Frame frame)
        {
            foreach (var foe in frame.With<Enemy>()) frame.Get<Enemy>(foe).AI = Straight;
            foreach (var hero in frame.With<Character, Detection>())
                if (frame.Get<Detection>(hero).DetectionData != Ahead) Prepare(frame, hero);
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
