using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Gorvash.Engine;

/// <summary>Starts the window library, and listens to its complaints.</summary>
static unsafe class WindowLibrary
{
    /// <summary>The numbers are its errors for: no OpenGL, not that version, no such pixel format.</summary>
    static readonly string[] NoDriver = ["Error: 65542", "Error: 65543", "Error: 65545", "Failed to initialize Window"];

    /// <summary>What it says while it opens the window; held back, since a failure is to be one clear line.</summary>
    static List<string>? _whileOpening;

    /// <summary>The library crashes after a start that has failed, and no exception can leave it. So a failure ends the program here.</summary>
    public static void Open(WindowOptions options)
    {
        var complaints = _whileOpening = [];
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&OnComplaint);

        // Unless it always runs, the library stops the program while the window is minimised: it could not even be closed.
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | ConfigFlags.HiddenWindow;
        Raylib.SetConfigFlags(options.Paced ? flags | ConfigFlags.VSyncHint : flags);
        Raylib.InitWindow(options.Width, options.Height, options.Title);

        // At each F12 it would leave a picture in whatever folder the game was started from.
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

    /// <summary>The game writes its files by itself, and none through the library.</summary>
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
