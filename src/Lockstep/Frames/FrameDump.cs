using System.Globalization;
using System.Text;

namespace Gorvash.Lockstep;

/// <summary>Prints a frame with one value to a line, so that a text diff of two frames points at the field that differs.</summary>
sealed unsafe class FrameDump(Frame frame)
{
    readonly StringBuilder _text = new();

    public string Write(void* globals)
    {
        Line(0, $"Tick {frame.Number}, checksum {frame.Checksum():x16}, {frame.Size} bytes");
        fixed (RNGSession* rng = &frame.RNG) Value(0, "RNG", Layout.Of(typeof(RNGSession)), (byte*)rng);
        Value(0, "Globals", frame.Context.Globals, (byte*)globals);
        Line(0, $"Dynamic assets: {string.Join(", ", frame.DynamicAssets.All.Select(asset => asset.Path))}");
        for (int slot = 0; slot < frame.PlayerCount; slot++)
        {
            string data = Convert.ToHexString(frame.PlayerData(slot)?.Bytes ?? []);
            Line(0, $"Player {slot}: connected {frame.IsConnected(slot)}, data {data}, parcel of {frame.Parcel(slot).Length} bytes");
        }

        foreach (var entity in frame.AllEntities)
        {
            Line(0, entity.ToString());
            foreach (var type in frame.Context.Components.All)
            {
                var component = frame.Locate(entity, type);
                if (component != null) Value(1, type.Name, type.Layout, (byte*)component);
            }
        }

        return _text.ToString();
    }

    void Value(int depth, string name, Layout layout, byte* value)
    {
        if (layout.ArgumentsAs(typeof(FrameList<>)) is [var element])
        {
            var list = new RawList(frame, *(int*)value, element.Size);
            Line(depth, $"{name}: {(list.Exists ? $"{list.Count} elements" : "none")}");
            for (int i = 0; i < list.Count; i++) Value(depth + 1, $"[{i}]", element, list.At(i));
        }
        else if (layout.ArgumentsAs(typeof(FrameDictionary<,>)) is [var key, var entry])
        {
            var dictionary = new RawDictionary(frame, *(int*)value, key.Size, entry.Size);
            Line(depth, $"{name}: {(dictionary.Keys.Exists ? $"{dictionary.Keys.Count} entries" : "none")}");
            for (int i = 0; i < dictionary.Keys.Count; i++)
                Value(depth + 1, $"[{Text(key, dictionary.Keys.At(i))}]", entry, dictionary.ValueAt(i));
        }
        else if (layout.IsSingleValue)
        {
            Line(depth, $"{name}: {Text(layout, value)}");
        }
        else
        {
            Line(depth, name);
            foreach (var (i, field) in layout.Fields.Index())
                Value(depth + 1, layout.IsArray ? $"[{i}]" : field.Name, field.Layout, value + field.Offset);
        }
    }

    static string? Text(Layout layout, byte* value) => Convert.ToString(layout.Read(new(value, layout.Size)), CultureInfo.InvariantCulture);

    void Line(int depth, string line) => _text.Append(' ', depth * 2).Append(line).Append('\n');
}
