/*
 * Builds value editors out of the basic widgets of `Gui`, as extension methods on it. They hold no
 * state: the caller passes the value, and for foldable widgets the open flag, and stores what
 * comes back. Text and number fields go through `Typed`, which returns null unless something was
 * typed, and in that case the old value is returned.
 */
using System.Globalization;

namespace Gorvash.Debug;

/// <summary>The widgets for the debug tools. Each takes a value, and returns it with the player's changes.</summary>
static class GameEditorUI
{
    const float Indent = 12;

    static readonly CultureInfo Invariant = CultureInfo.InvariantCulture;

    extension(Gui gui)
    {
        public void SeparatorWide() => gui.Separator(16);

        public void SeparatorMedium() => gui.Separator(10);

        public void SeparatorThin() => gui.Separator(6);

        public string TextField(string label, string? value) => gui.Typed(label, value ?? "") ?? value ?? "";

        // Characters other than digits and minus are dropped first, so "1a2" gives 12. Text that
        // still doesn't parse, such as "", "-" or a number too large for an int, leaves `value` as
        // it was.
        public int IntField(string label, int value) =>
            int.TryParse(Keep(gui.Typed(label, value.ToString(Invariant)), "-"), Invariant, out var typed) ? typed : value;

        /// <summary>Returns `value` itself unless something was typed, because the text that shows it is rounded.</summary>
        public float FloatField(string label, float value)
        {
            // The format shows one to seven decimals and no leading zero, so 0.5 appears as ".5".
            // An exponent can't be typed: "1e5" is read as 15.
            var text = Keep(gui.Typed(label, value.ToString("#.0######", Invariant)), "-.");
            return float.TryParse(text, Invariant, out var typed) && float.IsFinite(typed) ? typed : value;
        }

        public bool Toggle(string label, bool value)
        {
            using var row = gui.Row(label);
            gui.Label(label);
            return gui.CheckBox(value);
        }

        /// <summary>Draws a section whose content is drawn only while it is open. Returns whether it is open now.</summary>
        public bool Collapse(string label, bool isOpen, Action content)
        {
            using var box = gui.Box(label);
            // The name is fixed because the arrow in the caption changes. A press toggles at once,
            // so the content appears in the same picture, but the arrow turns in the next.
            isOpen ^= gui.Button($"{Arrow(isOpen)} {label}", name: label, Align.Left, isLit: isOpen);
            if (!isOpen) return false;

            using var row = gui.Row("Content");
            gui.Label("", width: Indent);
            using var column = gui.Column();
            content();
            return true;
        }

        /// <summary>Returns the chosen index. An index outside the list is taken for 0.</summary>
        public int ListPicker(string label, int index, IReadOnlyList<string> names, ref bool isOpen)
        {
            var shown = index >= 0 && index < names.Count ? index : 0;
            using var column = gui.Column(label);
            using (gui.Row())
            {
                gui.Label(label);
                isOpen ^= gui.Button($"{Arrow(isOpen)} {names.ElementAtOrDefault(shown)}", name: "Picker", Align.Left, isLit: isOpen);
            }

            if (!isOpen) return shown;

            foreach (var (entry, name) in names.Index())
            {
                using var row = gui.Row("Entry");
                gui.Label(entry == shown ? " > " : " - ", width: 3 * gui.Style.Gap);
                // The loop goes on after a choice, so that the remaining entries are still drawn.
                // The list folds up in the next picture.
                if (gui.Button(name, align: Align.Left)) (shown, isOpen) = (entry, false);
            }

            return shown;
        }

        public string ListPicker(string label, string? text, IReadOnlyList<string> names, ref bool isOpen)
        {
            // Counts the names before the match, which is its index. For an unknown text this is
            // the length of the list, which the other overload takes for 0, so the first name is
            // returned. An empty list gives "".
            var index = names.TakeWhile(name => name != text).Count();
            return names.ElementAtOrDefault(gui.ListPicker(label, index, names, ref isOpen)) ?? "";
        }

        public float Slider(string label, float value, float min, float max)
        {
            using var box = gui.Box(label);
            using (gui.Row())
            {
                gui.Label(label);
                gui.Label(value.ToString("0.000", Invariant), width: 12 * gui.Style.Gap);
            }

            // `Slide` works with shares from 0 to 1. Between 10 and 20, a value of 15 is passed as
            // 0.5, and a move to 0.8 returns 18. `max` must differ from `min`.
            return gui.Slide((value - min) / (max - min)) is { } share ? float.Lerp(min, max, share) : value;
        }

        string? Typed(string label, string text)
        {
            using var row = gui.Row(label);
            gui.Label(label);
            return gui.Edit(text);
        }
    }

    static string Arrow(bool isOpen) => isOpen ? "▼" : "▷";

    /// <summary>
    /// Null, which means that nothing was typed, becomes "", which no number parser accepts.
    /// </summary>
    static string Keep(string? text, string signs) => string.Concat((text ?? "").Where(c => char.IsAsciiDigit(c) || signs.Contains(c)));
}
