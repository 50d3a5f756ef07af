/*
 * Drives the dialog stage from a fixed list of beats, without any dialog behind it. `Build` puts
 * the stage into the scene and starts `Play` on it. `Play` sends each beat's characters to
 * `ShowCharacter`, which brings in newcomers and refreshes the others, and after the last beat
 * sends everyone out.
 */
using static Gorvash.Menus.eCharacterAlignment;

namespace Gorvash.Shell;

/// <summary>A short scene without words, repeated for ever: two toys meet, and find a gift.</summary>
sealed class DialogStageSample : ISample
{
    const float Size = 900, SecondsPerBeat = 1.5f;

    public string Name => "dialog-stage";

    /// <summary>
    /// 3.9 seconds, which is 0.9 into the third beat: all three characters are there and have
    /// finished their 0.2 second walk.
    /// </summary>
    public float ShotAfter => 2.6f * SecondsPerBeat;

    public static Node Layout() => new("Characters") {
        new DialogPopupCharactersContent(() => DialogCharacterWidget.Layout(Place.Centre(Size, Size), Figures()))
        {
            // The sides enter from 1100 and stop at 480, and the centre rises from -600 to -260.
            EntryPoints = new() { [Left] = new(-1100, 0), [Right] = new(1100, 0), [Center] = new(0, -600) },
            AlignmentPoints = new() { [Left] = new(-480, 0), [Right] = new(480, 0), [Center] = new(0, -260) },
        },
    };

    public void Build(Scene scene)
    {
        scene.Add(new Node("DialogStage") { new Canvas(), Backdrops.Violet(), Layout().As(out DialogPopupCharactersContent stage) });
        stage.StartRoutine(Play(stage));
    }

    /// <summary>
    /// The ids must match those in `Play`, or the widget logs an error and shows nothing.
    /// </summary>
    static Node[] Figures() =>
    [
        Toy("DIZ"),
        Toy("ZODO"),
        DialogCharacter2D.Layout("GIFT", Picture("Wrapped", "icon_gift"), Picture("Open", "icon_crown")),
    ];

    /// <summary>
    /// The keys are written from `ToyMood`, because `DialogCharacter3D` parses them back. An empty
    /// clip list makes that mood silent.
    /// </summary>
    static Node Toy(string id) => DialogCharacter3D.Layout(id, "HERO_" + id,
        new($"{ToyMood.Cheering}", ["Emote", $"SKIN_{id}.MatchStartVoice"]),
        new($"{ToyMood.Slumped}", []));

    static CharacterExpressionData Picture(string key, string picture) => new(key, [], Pictures.Named(picture, Place.Centre(320, 320)));

    static IEnumerator<Wait> Play(DialogPopupCharactersContent stage)
    {
        var diz = new DialogCharacterData("DIZ") { Flipped = true };
        var zodo = new DialogCharacterData("ZODO") { EntryPoint = Right, Alignment = Right };
        var gift = new DialogCharacterData("GIFT") { EntryPoint = Center, Alignment = Center, Focus = true };
        // `with` makes a changed copy, so focus and expression last for one beat only. The gift
        // has the focus from the start and keeps it.
        DialogCharacterData[][] beats =
        [
            [diz with { Focus = true }],
            [diz, zodo with { Focus = true }],
            [zodo, diz with { Focus = true, Expression = $"{ToyMood.Cheering}" }, gift with { Expression = "Wrapped" }],
            [diz, zodo with { Expression = $"{ToyMood.Slumped}" }, gift with { Expression = "Open" }],
        ];

        while (true)
        {
            foreach (var beat in beats)
            {
                foreach (var character in beat) stage.ShowCharacter(character);
                yield return Wait.Seconds(SecondsPerBeat);
            }

            // The last beat names all three characters, so this empties the stage. Each leaves by
            // its own entry point, and a round takes five waits, or 7.5 seconds.
            foreach (var character in beats[^1]) stage.HideCharacter(character.CharacterId, character.EntryPoint);
            yield return Wait.Seconds(SecondsPerBeat);
        }
    }
}
