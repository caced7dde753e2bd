using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Stage;

namespace Desktop;

/// <summary>The system's loudspeaker. Where there is none the game stays silent and says so once.</summary>
public sealed unsafe class Loudspeaker : ISoundDevice, IDisposable
{
    /// <summary>In milliseconds. A sound system that went away while the game was open never answers again.</summary>
    private const int Patience = 1000;

    private static SoundMixer? _mixer;

    private AudioStream _stream;
    private bool _isOpen;

    public bool Start(SoundMixer mixer)
    {
        _mixer = mixer;
        QuietenSystem();
        Raylib.InitAudioDevice();
        _isOpen = Raylib.IsAudioDeviceReady();
        if (!_isOpen)
        {
            StageLog.Warning("There is no loudspeaker: the game plays without sound");
            return false;
        }

        _stream = Raylib.LoadAudioStream(SoundMixer.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        Raylib.PlayAudioStream(_stream);
        return true;
    }

    public void Dispose()
    {
        if (!_isOpen) return;
        _isOpen = false;
        var closing = new Thread(Close) { IsBackground = true, Name = "Loudspeaker" };
        closing.Start();
        closing.Join(Patience);
    }

    private void Close()
    {
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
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
    private static void Fill(void* buffer, uint frames) => _mixer!.Fill(new Span<float>(buffer, (int)frames * 2));
}
