namespace Gorvash.GameData;

/// The stickers of a match; the number is what travels.
public enum eStickerType { STICKER_LAUGH, STICKER_SAD, STICKER_ANGRY, STICKER_KISS }
