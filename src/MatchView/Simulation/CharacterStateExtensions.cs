using Gorvash.Client;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>The view's queries about the heroes of the running match.</summary>
static class CharacterStateExtensions
{
    extension(SimulationRunner runner)
    {
        public PlayerRef GetOwnCharacterPlayerRef() => runner.Game.LocalPlayers[0];

        public EntityRef GetBotCharacterEntityRef(int botIndex)
        {
            var frame = runner.Game.Verified;
            foreach (var hero in frame.With<PlayerLink>())
                if ((int)frame.Get<PlayerLink>(hero).PlayerRef == botIndex) return hero;
            return EntityRef.None;
        }

        public bool HasOwnerEnoughCurrency(Frame frame, eGameplayCurrencyType currency, int amount) =>
            frame.GetCurrencyAmount(currency, runner.GetOwnCharacterEntityRef()) >= amount;

        public List<Relic> GetOwnInventoryRelics(Frame frame)
        {
            if (!frame.TryGet<Inventory>(runner.GetOwnCharacterEntityRef(), out var inventory)) return [];
            frame.TryGetRelicsFromInventory(inventory.Value, out var relics);
            return relics;
        }

        public bool IsOwnPlayerReadyToFinishShop() => runner.IsPlayerReadyToFinishShop(runner.GetOwnCharacterPlayerRef());

        /// <summary>Reads the predicted frame, so that the player's own vote shows at once.</summary>
        public bool IsPlayerReadyToFinishShop(PlayerRef player) =>
            runner.CurrentPredictedFrame.TryGetSingleton<Shop>(out var shop)
                && shop.Value.ReadyToFinish[Math.Clamp(player, 0, Input.MAX_COUNT - 1)];

        /// <summary>Returns false if the entity can't have altered states. Returns an empty `state` if it isn't in this one.</summary>
        public bool TryGetAlteredState(EntityRef entity, eAlteredStateType type, out AlteredState state)
        {
            // Events announce states from the predicted frame. In the verified frame, a new state would have no time left for a while.
            var frame = runner.Game.Predicted;
            state = default;
            if (!frame.TryGet<AlteredStatesController>(entity, out var controller)) return false;
            if (frame.Resolve(controller.Value.AlteredStatesDict).TryGet(type, out var found)) state = found.Value;
            return true;
        }

        /// <summary>Returns the skin id of the hero that made the attack, or null if it isn't a hero's.</summary>
        public string? GetCharacterSkinSelectedFromAttack(EntityRef attack) =>
            runner.Game.Predicted.TryGet<Attack>(attack, out var found)
                ? runner.Game.Predicted.GetCharacterData(found.Value.Source)?.SkinId.ToString()
                : null;
    }

    extension(Frame frame)
    {
        public int GetCurrencyAmount(eGameplayCurrencyType currency, EntityRef hero) =>
            frame.TryGet<CharacterCurrencies>(hero, out var currencies) ? currencies.Value.GetAmount(currency) : 0;

        /// <summary>Returns false if a relic's entity has no `Relic` component. `relics` then holds the others.</summary>
        public bool TryGetRelicsFromInventory(in Inventory inventory, out List<Relic> relics)
        {
            relics = [];
            var entities = frame.Resolve(inventory.Relics);
            foreach (var entity in entities.Span)
            {
                if (frame.TryGet<Relic>(entity, out var relic)) relics.Add(relic.Value);
                else Log.Error($"Couldn't get Relic component in EntityRef: {entity}");
            }
            return relics.Count == entities.Count;
        }
    }
}
