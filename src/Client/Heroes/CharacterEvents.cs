/*
 * Bus messages about a hero's selection, skin, level and unlocking; they carry ids, so a listener
 * looks up the hero's current state itself.
 */
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

public sealed record CharacterSelectedEvent(string HeroId) : IMessageBusEvent;

/// Once the server has agreed.
public sealed record CharacterSkinSelectedEvent(string HeroId, string SkinId) : IMessageBusEvent;

public sealed record CharacterLevelUpEvent(string HeroId) : IMessageBusEvent;

public sealed record CharacterUnlockedEvent(string HeroId) : IMessageBusEvent;
