using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Stage;

namespace Desktop;

/// <summary>The system's loudspeaker. Where there is none the game stays silent and says so once.</summary>
public sealed unsafe class Loudspeaker : ISoundDevice, IDisposable
{
    private static SoundMixer? _mixer;

    private AudioStream _stream;
    private bool _isOpen;

    public void Start(SoundMixer mixer)
    {
        _mixer = mixer;
        Raylib.InitAudioDevice();
        _isOpen = Raylib.IsAudioDeviceReady();
        if (!_isOpen)
        {
            StageLog.Warning("There is no loudspeaker: the game plays without sound");
            return;
        }

        _stream = Raylib.LoadAudioStream(SoundMixer.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        Raylib.PlayAudioStream(_stream);
    }

    public void Dispose()
    {
        if (!_isOpen) return;
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
        _isOpen = false;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint frames) => _mixer!.Fill(new Span<float>(buffer, (int)frames * 2));
}
