using System.Diagnostics.CodeAnalysis;

namespace Gorvash.Sim;

/// <summary>What this game adds to a frame.</summary>
public static class FrameMembers
{
    extension(Frame frame)
    {
        public ref _globals_ Global => ref frame.Globals<_globals_>();

        public RuntimeConfig RuntimeConfig => ((IMatchRules)frame.Context.Rules).Config;

        /// <summary>Null if the match's `RuntimeConfig` names none.</summary>
        public SimulationConfig? SimulationConfig => frame.Find(frame.RuntimeConfig.SimulationConfig);

        /// <summary>Returns the input of a player slot. There are always four slots, even in matches with fewer players.</summary>
        public ref Input GetPlayerInput(int player)
        {
            ArgumentOutOfRangeException.ThrowIfNegative(player);
            ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(player, Input.MAX_COUNT);
            return ref frame.Global.input[player];
        }

        /// <summary>Sets the input of a player slot. The button keeps its history, to tell a new press or release from holding.</summary>
        public void SetPlayerInput(int player, Input input)
        {
            ref var slot = ref frame.GetPlayerInput(player);
            slot = input with { DefinitiveActionButton = slot.DefinitiveActionButton };
            slot.DefinitiveActionButton.Update(frame.Number, input.DefinitiveActionButton.IsDown);
        }

        public RuntimePlayer? GetPlayerData(PlayerRef player) => frame.PlayerData(player)?.Record as RuntimePlayer;

        public int? PlayerToActorId(PlayerRef player) => frame.PlayerData(player)?.ActorId;

        public PlayerRef ActorIdToFirstPlayer(int actorId) => frame.ActorIdToAllPlayers(actorId).FirstOrDefault();

        public IEnumerable<PlayerRef> ActorIdToAllPlayers(int actorId) =>
            Enumerable.Range(0, frame.PlayerCount).Select(slot => (PlayerRef)slot).Where(slot => frame.PlayerToActorId(slot) == actorId);

        /// <summary>Returns an asset made from game data. Logs an error and returns null if there is none of this class and id.</summary>
        public T? FindDynamic<T>(in QStringUtf8_27 id) where T : Asset
        {
            if (!frame.TryFindDynamic<T>(id, out var asset)) Log.Error($"#Assets# This match has no {typeof(T).Name} '{id}'.");
            return asset;
        }

        public bool TryFindDynamic<T>(in QStringUtf8_27 id, [NotNullWhen(true)] out T? asset) where T : Asset =>
            frame.DynamicAssets.TryFind(id.Span, out asset);

        /// <summary>The static prototype of this name in a folder such as "Resources/DB/Boosters/"; null when there is none.</summary>
        public EntityPrototype? FindPrototype(string folder, in QStringUtf8_27 name)
        {
            Span<byte> path = stackalloc byte[256];
            return System.Text.Unicode.Utf8.TryWrite(path, $"{folder}{name.Span}|EntityPrototype", out var length)
                ? frame.StaticAssets.Find<EntityPrototype>(path[..length])
                : null;
        }
    }
}
