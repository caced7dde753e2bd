using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Stage;

namespace Desktop;

/// <summary>
/// The system's loudspeaker. Where there is none the game stays silent and says so once. One that went away while the game was open, because the system's
/// sound began anew, is looked for until it is there again.
/// </summary>
public sealed unsafe class Loudspeaker : ISoundDevice, IDisposable
{
    /// <summary>In milliseconds. The sound library never returns from a loudspeaker that has gone.</summary>
    private const int Patience = 1000;

    private const int Look = 1000; // milliseconds
    private const int FewestLooks = 3;
    private const int MostLooks = 15;

    private static SoundMixer? _mixer;
    private static int _asked;

    private readonly ManualResetEvent _end = new(false);
    private SoundLibrary? _library;
    private bool _isOpen;
    private Thread? _thread;

    /// <summary>
    /// On Linux the sound library asks for 20 ms ahead, and a busy machine lets it wait longer than that again and again. To be called before there are
    /// other threads, which might read what is written here; who has chosen for himself keeps that.
    /// </summary>
    public static void KeepAhead()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, "setenv", out var set))
            fixed (byte* name = "PULSE_LATENCY_MSEC"u8, value = "50"u8)
                ((delegate* unmanaged[Cdecl]<byte*, byte*, int, int>)set)(name, value, 0);
    }

    public bool Start(SoundMixer mixer)
    {
        _mixer = mixer;
        QuietenSystem();
        _library = SoundLibrary.Find();
        Raylib.SetTraceLogLevel(TraceLogLevel.Info); // it says how many channels there are
        _isOpen = _library.Begin(&Fill);
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        if (!_isOpen)
        {
            StageLog.Warning("There is no loudspeaker: the game plays without sound");
            return false;
        }

        _thread = new Thread(StayHeard) { IsBackground = true, Name = "Loudspeaker" };
        _thread.Start();
        return true;
    }

    public void Dispose()
    {
        _end.Set();
        _thread?.Join(Patience);
    }

    /// <summary>Beside the game: whatever the system's sound does, that one goes on. Elsewhere than on Linux the sound library finds back by itself.</summary>
    private void StayHeard()
    {
        var (asked, looks, most) = (0, 0, FewestLooks);
        while (!_end.WaitOne(OperatingSystem.IsLinux() ? Look : Timeout.Infinite))
        {
            if (asked != _asked) (asked, looks, most) = (_asked, 0, FewestLooks);
            else looks++;
            if (looks < most) continue;
            (looks, most) = (0, Math.Min(most * 2, MostLooks));
            if (!Close()) _library = SoundLibrary.Copy();
            if (_library == null) return;
            _mixer!.SkipMissed();
            _isOpen = _library.Begin(&Fill);
        }

        Close();
    }

    /// <summary>False if the library will never be done with it.</summary>
    private bool Close()
    {
        if (!_isOpen) return true;
        _isOpen = false;
        _library!.Silence();
        var closing = new Thread(_library.End) { IsBackground = true, Name = "Loudspeaker's end" };
        closing.Start();
        return closing.Join(Patience);
    }

    /// <summary>On Linux the sound library fills the terminal with complaints where there is no sound card.</summary>
    private static void QuietenSystem()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out var library)
            && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, int, nint, int, nint, void>, int>)setHandler)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore(nint file, int line, nint function, int error, nint format) { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint frames)
    {
        _asked++;
        _mixer!.Fill(new Span<float>(buffer, (int)frames * 2));
    }
}
