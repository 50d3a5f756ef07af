using System.Collections.Concurrent;
using System.Numerics;
using Gorvash.Client;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>The view's queries about the running match. Unless they say otherwise, they throw before the first match has started.</summary>
public static class GameStateExtensions
{
    extension(SimulationRunner runner)
    {
        public Frame CurrentVerifiedFrame => runner.Game.Verified;

        public Frame CurrentPredictedFrame => runner.Game.Predicted;

        public bool IsLocalPlayer(PlayerRef player)
        {
            var locals = runner.Game.LocalPlayers;
            for (var i = 0; i < locals.Count; i++)
                if (locals[i] == player) return true;
            return false;
        }

        public bool IsEntityLocalPlayer(EntityRef entity) =>
            runner.Game.Verified.TryGet<PlayerLink>(entity, out var link) && runner.IsLocalPlayer(link.Value.PlayerRef);

        /// <summary>Returns `EntityRef.None` before the hero appears, after its defeat, and when no match is running.</summary>
        public EntityRef GetOwnCharacterEntityRef()
        {
            if (!runner.IsSimRunning) return EntityRef.None;
            foreach (var hero in runner.Game.Verified.With<PlayerLink>())
                if (runner.IsEntityLocalPlayer(hero)) return hero;
            return EntityRef.None;
        }

        /// <summary>Sends the local player's command to the match. Does nothing if the player has no hero.</summary>
        public void SendForOwnHero(Command command)
        {
            if (runner.GetOwnCharacterEntityRef().IsValid) runner.Game.SendCommand(runner.Game.LocalPlayers[0], command);
        }

        public Vector3 GetEntityPosition(EntityRef entity) => runner.Game.Verified.Get<Transform2D>(entity).Position.ToWorld();

        public string GetEntityType(EntityRef entity) =>
            runner.GetEnemyType(entity) is { Length: > 0 } enemy ? enemy
            : runner.GetCharacterType(entity) is { Length: > 0 } skin ? skin
            : "UNKNOWN";

        /// <summary>Returns the id of the enemy's data, or null. Also asks the predicted frame, from which foes are shown.</summary>
        public string? GetEnemyType(EntityRef entity) =>
            runner.Game.Verified.TryGet<Enemy>(entity, out var enemy) || runner.Game.Predicted.TryGet(entity, out enemy)
                ? enemy.Value.DataId.ToSharedString()
                : null;

        /// <summary>Returns the hero's skin id, or null if the entity isn't a hero.</summary>
        public string? GetCharacterType(EntityRef entity) => runner.Game.Verified.GetCharacterData(entity)?.SkinId.ToSharedString();

        public string GetWaveSelected() => runner.Game.Verified.Global.WaveSelected;
    }

    /// <summary>Returns null if the entity isn't a hero.</summary>
    public static DefinitiveTechniqueData? GetDefinitiveData(this Frame frame, EntityRef hero) =>
        Character.TryGetDefinitive(frame, hero, out var technique) ? technique.Value.FindData(frame) : null;

    public static CharacterData? GetCharacterData(this Frame frame, EntityRef entity) =>
        frame.TryGet<Character>(entity, out var character) && frame.TryFindDynamic<CharacterData>(character.Value.DataId, out var data)
            ? data
            : null;
}

static class SharedStrings
{
    static readonly ConcurrentDictionary<QStringUtf8_27, string> Known = [];

    /// <summary>Returns the same string for an id each time, without allocating. For the few ids that a fight needs at every hit.</summary>
    public static string ToSharedString(this QStringUtf8_27 id) => Known.GetOrAdd(id, static id => id.ToString());
}
