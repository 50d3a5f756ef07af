namespace Gorvash.Engine.World;

/// The flat pictures that effects are made of, in the order of the sheet. They take the colour they are drawn in.
public enum Motif
{
    Soft, Disc, Ring, Star, Spark, Plus, Flame, Flake, Puff, Bubble, Streak, Drop, Bolt, Slash, Splat, Swirl,

    // Cut from paper and inked. Those that fly have their head at the top.
    Bang, Twinkle, Feather, FeatherEye, Fireball, Bead, Gust, Crescent, Blaze, Shot, Icicle, Bat, Needle, Chevron, Scrap,
}
