/*
 * Prints one table row for each take of each sound, and saves the samples as WAV when a folder is
 * given. The takes query is lazy, so clips are fetched as the loop advances. Each clip's samples
 * are made once, then shared by the measurements and WriteWave.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using Gorvash.Engine;
using Gorvash.Engine.Sound;
using Gorvash.GameData;
using Gorvash.Terminal;

string? folder = null;
var commandLine = new CommandLine("Sounds", "Measures every sound and song: its length, its peak, and how loud a laptop plays it.")
    .Text("--write", "FOLDER", "also saves all sounds there as WAV files", path => folder = path);
if (!commandLine.Read(args, out var exitCode)) return exitCode;

var book = new SoundBook(new ContentFiles(ContentFolder.Root));
Console.WriteLine($"{"",-42}{"seconds",8}{"peak",7}{"loudest dB",12}{"mean dB",9}{"made in ms",12}");
// The clip itself comes first and keeps the plain name; its next take gets the suffix 2.
var takes =
    from name in book.Names.Order()
    from take in book.Get(name).OtherTakes.Prepend(book.Get(name)).Index()
    select (Name: take.Index == 0 ? name : $"{name} {take.Index + 1}", Clip: take.Item);
foreach (var (name, clip) in takes)
{
    // Only the making of samples is timed, not the measuring or saving.
    var making = Stopwatch.StartNew();
    var samples = clip.MakeSamples();
    making.Stop();

    Console.WriteLine($"{name,-42}{clip.Seconds,8:F2}{samples.Max(MathF.Abs),7:F2}"
        + $"{Loudness.AtMost(samples),12:F1}{Loudness.OnAverage(samples),9:F1}{making.ElapsedMilliseconds,12}");
    if (folder is not null) WriteWave(Path.Combine(Directory.CreateDirectory(folder).FullName, $"{name}.wav"), samples);
}
return 0;

// Writes a 44-byte header, then the raw floats. The first size leaves out the 8 bytes up to and
// including itself, hence 36 plus the data: 1000 samples give 4036 and 4000.
static void WriteWave(string path, float[] samples)
{
    // These are short because BinaryWriter picks the field's width from the type, and the header
    // needs two bytes for each.
    const short Floats = 3, Channels = 1, Bytes = sizeof(float);

    using var file = new BinaryWriter(File.Create(path));
    file.Write("RIFF"u8);
    file.Write(36 + samples.Length * Bytes);
    file.Write("WAVEfmt "u8);
    file.Write(16);
    file.Write(Floats);
    file.Write(Channels);
    file.Write(Synthesiser.SampleRate);
    file.Write(Synthesiser.SampleRate * Bytes);
    file.Write(Bytes);
    // Without the cast the product is an int, and four bytes would shift the rest of the header.
    file.Write((short)(8 * Bytes));
    file.Write("data"u8);
    file.Write(samples.Length * Bytes);
    file.Write(MemoryMarshal.AsBytes(samples.AsSpan()));
}
