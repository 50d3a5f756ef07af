namespace Gorvash.Engine.UI;

/// How a picture's colours are treated, each from 0 to 1. Changing it costs no draw call.
/// `Grey` drains the colour, `Flash` turns it white, `Glow` adds it to what is behind instead of covering that.
public readonly record struct UIMaterial(float Grey = 0, float Flash = 0, float Glow = 0);
