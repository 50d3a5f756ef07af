using System.Numerics;

namespace Gorvash.Menus;

enum eCharacterAlignment { Left, Right, Center }

enum eTextSpeed { Normal, Slow, Fast }

/// <summary>A line of dialog, by its text key. `Format` replaces "{0}" in the text.</summary>
sealed record DialogMessageData(string MessageKey, string Sheet = DialogMessageData.ScriptSheet)
{
    public const string ScriptSheet = "DIALOG";

    public string Format { get; init; } = "";

    public string ColorCode { get; init; } = DialogColours.Default;

    public eTextSpeed Speed { get; init; }

    public float LettersPerSecond => Speed switch { eTextSpeed.Slow => 20, eTextSpeed.Fast => 45, _ => 30 };

    public string MessageIn(Texts texts) => Format == "" ? texts.In(Sheet).Get(MessageKey) : texts.In(Sheet).Get(MessageKey, Format);
}

/// <summary>The speaker's name, by its text key. It is shown beside the portrait.</summary>
sealed record DialogTitleData(string TitleKey, string TitleSheet, string ColorCode = DialogColours.Default);

/// <summary>A speaker: a hero, by its id without "HERO_". The popup has one portrait, and uses only `Alignment` and `Flipped`.</summary>
sealed record DialogCharacterData(string CharacterId)
{
    public string Expression { get; init; } = "TALK_01";

    public bool Focus { get; init; }

    public bool Flipped { get; init; }

    public eCharacterAlignment EntryPoint { get; init; }

    public eCharacterAlignment Alignment { get; init; }

    public Vector2 Offset { get; init; }

    public HeroToy? Toy => HeroToy.All.FirstOrDefault(hero => hero.HeroId == "HERO_" + CharacterId);
}
