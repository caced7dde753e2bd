using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;
using Stage;

namespace Desktop;

/// <summary>
/// The part of the window library that plays sounds. All it knows of its loudspeaker stands in its statics, in use by a thread of its own: where that one
/// waits for ever, only a copy of the library can begin again.
/// </summary>
internal sealed unsafe class SoundLibrary(nint library)
{
    private const string Name = "raylib";

    private AudioStream _stream;

    /// <summary>The one that shows the window, too.</summary>
    public static SoundLibrary Find() => new(NativeLibrary.Load(Name, typeof(Raylib).Assembly, null));

    /// <summary>Another beside those that are there; null where it can't be had.</summary>
    public static SoundLibrary? Copy()
    {
        try
        {
            var copy = Path.GetTempFileName();
            try
            {
                using var program = Process.GetCurrentProcess();
                File.Copy(program.Modules.Cast<ProcessModule>().First(static module => module.ModuleName.Contains(Name)).FileName, copy, true);
                var library = NativeLibrary.Load(copy);
                ((delegate* unmanaged[Cdecl]<TraceLogLevel, void>)NativeLibrary.GetExport(library, nameof(Raylib.SetTraceLogLevel)))(TraceLogLevel.None);
                return new SoundLibrary(library);
            }
            finally
            {
                File.Delete(copy); // what is loaded stays
            }
        }
        catch (Exception error) when (error is not OutOfMemoryException) // a full disk, for example: the game goes on in silence
        {
            StageLog.Info("The sound can't begin again: " + error.Message);
            return null;
        }
    }

    /// <summary>False if there is no loudspeaker.</summary>
    public bool Begin(delegate* unmanaged[Cdecl]<void*, uint, void> fill)
    {
        ((delegate* unmanaged[Cdecl]<void>)Call(nameof(Raylib.InitAudioDevice)))();
        if (!((delegate* unmanaged[Cdecl]<CBool>)Call(nameof(Raylib.IsAudioDeviceReady)))()) return false;
        _stream = ((delegate* unmanaged[Cdecl]<uint, uint, uint, AudioStream>)Call(nameof(Raylib.LoadAudioStream)))(SoundMixer.Rate, 32, 2);
        ((delegate* unmanaged[Cdecl]<AudioStream, delegate* unmanaged[Cdecl]<void*, uint, void>, void>)Call(
            nameof(Raylib.SetAudioStreamCallback)))(_stream, fill);
        ((delegate* unmanaged[Cdecl]<AudioStream, void>)Call(nameof(Raylib.PlayAudioStream)))(_stream);
        return true;
    }

    /// <summary>From now on it asks for no more sound.</summary>
    public void Silence() => ((delegate* unmanaged[Cdecl]<AudioStream, void>)Call(nameof(Raylib.UnloadAudioStream)))(_stream);

    /// <summary>It doesn't return where the system's sound went away.</summary>
    public void End() => ((delegate* unmanaged[Cdecl]<void>)Call(nameof(Raylib.CloseAudioDevice)))();

    private nint Call(string name) => NativeLibrary.GetExport(library, name);
}
