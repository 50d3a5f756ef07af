using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Gorvash.Engine;

/// <summary>Starts the window library, and logs its warnings.</summary>
static unsafe class WindowLibrary
{
    /// <summary>Parts of messages about missing OpenGL 3.3. The codes mean: no OpenGL, not that version, no such pixel format.</summary>
    static readonly string[] NoDriver = ["Error: 65542", "Error: 65543", "Error: 65545", "Failed to initialize Window"];

    /// <summary>The library's warnings while it opens the window, otherwise null. Held back, so that a failure is one clear line.</summary>
    static List<string>? _whileOpening;

    /// <summary>Opens the window. If that fails, ends the program: the library would crash, and no exception can pass through it.</summary>
    public static void Open(WindowOptions options)
    {
        var complaints = _whileOpening = [];
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&OnComplaint);

        // Without `AlwaysRunWindow`, the library stops the program while the window is minimised. It couldn't even be closed.
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | ConfigFlags.HiddenWindow;
        Raylib.SetConfigFlags(options.Paced ? flags | ConfigFlags.VSyncHint : flags);
        Raylib.InitWindow(options.Width, options.Height, options.Title);

        // At each F12, the library would save a picture in the folder that the game was started from.
        Raylib.SetSaveFileDataCallback(&SaveNothing);

        _whileOpening = null;
        complaints.ForEach(Log.Warn);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void OnComplaint(int level, sbyte* format, sbyte* arguments)
    {
        var line = Logging.GetLogMessage((nint)format, (nint)arguments);
        if (_whileOpening is null) Log.Warn(line);
        else if (line.Contains("Failed to initialize GLFW")) GiveUp(NoScreen());
        else if (NoDriver.Any(line.Contains)) GiveUp("The window could not be opened. It needs a driver with OpenGL 3.3.");
        else _whileOpening.Add(line);
    }

    /// <summary>Tells the library that its file is saved, without saving it. The game writes its own files without the library.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static CBool SaveNothing(sbyte* name, void* data, int length) => true;

    static string NoScreen()
    {
        var display = Environment.GetEnvironmentVariable("DISPLAY");
        var why = string.IsNullOrEmpty(display) ? "DISPLAY is not set" : $"the display {display} does not answer";
        return OperatingSystem.IsLinux()
            ? $"There is no screen to open a window on: {why}. Start from a desktop, or under xvfb-run."
            : "There is no screen to open a window on. Start from a desktop.";
    }

    static void GiveUp(string message)
    {
        _whileOpening!.ForEach(Log.Info);
        Console.Error.WriteLine(message);
        Environment.Exit(1);
    }
}
