/*
 * Builds the loading popup in two stages: a light veil without a delay, and a darker one with the
 * panel, which arrives after `PatienceSeconds`.
 */
namespace Gorvash.Menus;

static class LoadingPopupLayout
{
    /// Most calls are over by then, and a spinner that only flashes is a nuisance.
    const float PatienceSeconds = .45f;

    public static Node Build() => Frames.Bare(new LoadingPopupMenuView(),
        Panels.Veil(ink: .25f),
        new Node("Waiting") {
            new Arrival { Delay = PatienceSeconds },
            Panels.Veil(ink: .45f),
            Panels.Plate("Panel", Theme.Panel, Place.Centre(480, 264)).Holding(
                Panels.Row("Souls", Place.Top(176).Inset(0, 8), gap: 8).Holding(Soul(0), Soul(1), Soul(2)),
                Labels.Plain("UI_ONE_MOMENT", Theme.Number, Place.Bottom(56).Inset(0, 32))),
        });

    /// <summary>
    /// The phase grows by .16 with the index, so the three souls get 0, .16 and .32 and don't sway
    /// in step.
    /// </summary>
    static Node Soul(int index) =>
        Pictures.Icon("currency_soul", 80).With(new Swaying(.9f) { Up = 14, Swell = .06f, Phase = index * .16f });
}
