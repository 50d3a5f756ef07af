namespace Gorvash.Sim.Tests;

/// <summary>Steps that tests of enemies and boosters take on a match with the real content.</summary>
internal static class FoeMatch
{
    extension(ArenaMatch match)
    {
        public int Foes => match.Frame.Count<Enemy>();

        /// <summary>Starts a match in which heroes don't attack by themselves.</summary>
        public static ArenaMatch Quiet(int players = 2)
        {
            var quiet = ArenaMatch.Started(players, eGameModeType.ONBOARDING);
            quiet.Frame.SetEnabled<AutoAttackSystem>(false);
            return quiet;
        }

        public void StartWaves()
        {
            match.Frame.SetEnabled<EnemySpawnSystem>(true);
            new EnemySpawnSystem().OnAllPlayerAssetDataReceived(match.Frame);
        }

        public EntityRef Spawn(string name, FPVector2 position)
        {
            var frame = match.Frame;
            var foe = Enemy.Create(frame, frame.FindPrototype(Enemy.PrototypeFolder, name)!);
            frame.Get<Enemy>(foe).OnSpawn(frame, foe, new Transform2D { Position = position });
            return foe;
        }

        public ref FPVector2 PlaceOf(EntityRef entity) => ref match.Frame.Get<Transform2D>(entity).Position;

        public FP HealthOf(EntityRef entity) => Health.GetCurrentHealth(match.Frame, entity);

        public void Strike(EntityRef hero, EntityRef foe)
        {
            StatusStatsHelper.OnAttack(match.Frame, hero, 9999, hero, foe);
            match.Session.Step();
        }

        /// <summary>Sets the match clock. Stops the match's phases, so that no shop opens at that time.</summary>
        public void SetClock(int secondsLeft)
        {
            match.Frame.SetEnabled<GamePhasesSystem>(false);
            Assert.True(match.Frame.TryGetSingleton<MatchTimer>(out var clock));
            clock.Value.timer.TimeLeft = secondsLeft;
        }
    }
}
