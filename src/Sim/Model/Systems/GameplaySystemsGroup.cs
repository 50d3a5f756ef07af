/*
 * Groups the systems that SystemSetup passes in, under one name.
 */
namespace Gorvash.Sim;

public sealed class GameplaySystemsGroup(params SystemBase[] children) : SystemGroup("Gameplay Systems", children);
