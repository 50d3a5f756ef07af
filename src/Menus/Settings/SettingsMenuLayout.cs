/*
 * Builds the settings screen as two panels side by side, one for the game and one for the account,
 * each with four rows. Build creates the view and stores in it the controls that the controller
 * listens to and the parts that SetData changes. Switches made with Switch need no field in the
 * view, because a SettingSwitch on their node loads and saves the setting. Group, Row, Switch and
 * Link build the repeated parts.
 */
using Gorvash.Client;
using Gorvash.MatchView;

namespace Gorvash.Menus;

static class SettingsMenuLayout
{
    /// <summary>
    /// The 80 are the margins of 40 on both sides of the rows in Group, so a row is 680 wide.
    /// </summary>
    const float PanelWidth = 760, PanelHeight = 784, RowWidth = PanelWidth - 80;

    /// <summary>Place of a row. The rows share the panel's height, so that there is room for a fifth.</summary>
    static readonly Place Line = Place.Item(RowWidth, 0).Flexible();

    /// <summary>
    /// A control takes up the last 20 + 160 = 180 of a row, and the words end 188 before its right
    /// edge. That leaves 680 - 108 - 188 = 384 for them, enough for a note of 356. Change these
    /// numbers together.
    /// </summary>
    static readonly Place Control = Place.Right(160, 96).Inset(20, 0), Note = Place.Item(356, 36);

    public static Node Build()
    {
        var view = new SettingsMenuView();
        return Frames.Screen(view, "UI_SETTINGS_TITLE",
            Panels.Row("Groups", Place.Centre(Place.Hug, PanelHeight).Moved(0, -56), Theme.GapBetweenGroups).Holding(
                Group("UI_SETTINGS_GAME",
                    Row("icon_music", "UI_SETTINGS_MUSIC", Switch("Music", MusicService.IsOn)),
                    Row("icon_sound", "UI_SETTINGS_SOUND", Switch("Sound", SoundService.IsOn)),
                    Row("icon_lock", "UI_SETTINGS_LOCK", Switch("MovementLock", MovementJoystickPositionBehaviour.KEY_MOVEMENT_LOCK)),
                    Row("icon_clock", "UI_SETTINGS_REMINDERS",
                        Switch("Reminders", ReminderSettings.AreOn),
                        Labels.Blank("When", Theme.Small, Note, Align.Left, Theme.Secondary).As(out view.RemindersNote))
                        .As(out view.Reminders)),
                Group("UI_SETTINGS_ACCOUNT",
                    Row("icon_profile", "UI_SETTINGS_ID",
                        Buttons.Icon("CopyId", "icon_copy", Theme.Violet, Control).As(out view.UserIdButton),
                        Labels.Blank("Id", Theme.Tiny, Note, Align.Left, Theme.Secondary).As(out view.UserId)),
                    Row("icon_share", "UI_SETTINGS_SIGN_IN",
                        Buttons.Toggle("SignIn", Control).As(out view.SignInToggle)).As(out view.GamesService),
                    Row("icon_info", "UI_SETTINGS_HELP",
                        Buttons.Icon("Help", "icon_next", Theme.Violet, Control).As(out view.SupportButton)),
                    Panels.Row("Links", Line).Holding(
                        Link("Terms", "UI_SETTINGS_TERMS").As(out view.TermsButton),
                        Link("Privacy", "UI_SETTINGS_PRIVACY").As(out view.PrivacyButton)))));
    }

    /// <summary>
    /// The title ends 24 + 72 = 96 below the panel's top, and the rows begin at 120.
    /// </summary>
    static Node Group(string titleKey, params ReadOnlySpan<Node> rows) =>
        Panels.Plate(titleKey, Theme.Panel, Place.Item(PanelWidth, PanelHeight)).With(new Arrival(up: -80) { Stagger = .06f }).Holding(
            Labels.Plain(titleKey, Theme.Head, Place.At(48, 24, 600, 72), Align.Left),
            Panels.Column("Rows", Place.Within(new Edges(40, 120, 40, 40))).Holding(rows));

    /// <summary>
    /// Without a note, the row shows the text whose key is the row's own key plus _NOTE, such as
    /// UI_SETTINGS_MUSIC_NOTE, so a new row needs both texts. A row whose note is only known at run
    /// time passes a blank label, which the view fills.
    /// </summary>
    static Node Row(string icon, string key, Node control, Node? note = null) =>
        Panels.Plate("Row", Theme.Well, Line).Holding(
            Pictures.Named(icon, Place.Left(70, 70).Inset(20, 0)),
            Panels.Column("Words", Place.Within(new Edges(108, 0, 188, 0)), gap: 0, Align.Left).Holding(
                Labels.Plain(key, Theme.Number, Place.Item(356, 48), Align.Left),
                note ?? Labels.Plain(key + "_NOTE", Theme.Small, Note, Align.Left, Theme.Secondary)),
            control);

    /// <summary>
    /// Both must be on the same node, as SettingSwitch looks for its ToggleButton there.
    /// </summary>
    static Node Switch(string name, Setting<bool> setting) => Buttons.Toggle(name, Control).With(new SettingSwitch(setting));

    /// <summary>
    /// The width of 0 is only a start: being flexible, the links share the width of their row.
    /// </summary>
    static Node Link(string name, string key) => Buttons.Text(name, key, Theme.Violet, Place.Item(0, 96).Flexible());
}
