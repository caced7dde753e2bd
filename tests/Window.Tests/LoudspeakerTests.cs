using System.Diagnostics;
using Xunit;

namespace Desktop.Tests;

/// <summary>The system's sound begins anew, or the only headset is pulled out: whoever waits for its answer waits for ever.</summary>
public sealed class LoudspeakerTests : IDisposable
{
    private const string Program = "/usr/bin/pulseaudio";

    private readonly string _folder = Directory.CreateTempSubdirectory("sound").FullName;
    private Process? _service;

    private string Socket => Path.Combine(_folder, "socket");

    /// <summary>What is heard comes out here.</summary>
    private string Ear => Path.Combine(_folder, "ear");

    public void Dispose()
    {
        _service?.Kill();
        _service?.WaitForExit();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void TheGameEndsAlsoWhenItsSoundHasGone()
    {
        BeginService();
        using var gallery = Open("Clicks", 300);
        Assert.Equal("ready", gallery.Read());
        EndService();
        gallery.End(60);
    }

    [Fact]
    public async Task TheGameIsHeardAgainWhenTheSystemsSoundIsBack()
    {
        BeginService();
        using var gallery = Open("Sounds", 60_000);
        for (var i = 0; i < 3; i++)
        {
            await Task.Run(Hear, TestContext.Current.CancellationToken).WaitAsync(TimeSpan.FromSeconds(60), TestContext.Current.CancellationToken);
            EndService();
            await Task.Delay(i * 4000, TestContext.Current.CancellationToken); // at the second time the game looks for it in vain
            BeginService();
        }

        gallery.Leave();
    }

    private GameProcess Open(string scene, int ticks)
    {
        var script = Path.Combine(_folder, "stay.txt");
        File.WriteAllText(script, $"wait {ticks}");
        return GameProcess.GalleryHeardBy("unix:" + Socket, "--scene", scene, "--script", script);
    }

    /// <summary>Until there is a sound.</summary>
    private void Hear()
    {
        using var ear = File.OpenRead(Ear);
        while (ear.ReadByte() == 0) { }
    }

    private void BeginService()
    {
        Assert.SkipUnless(File.Exists(Program), "There is no sound service that could go");
        var start = new ProcessStartInfo(
            Program,
            [
                "-n", $"--load=module-native-protocol-unix socket={Socket} auth-anonymous=1",
                $"--load=module-pipe-sink file={Ear} use_system_clock_for_timing=yes", "--exit-idle-time=-1", "--daemonize=no", "--use-pid-file=no"
            ])
        {
            RedirectStandardError = true
        };
        (start.Environment["PULSE_RUNTIME_PATH"], start.Environment["PULSE_STATE_PATH"]) = (_folder, _folder);
        _service = Process.Start(start)!;
        _service.ErrorDataReceived += static (_, _) => { };
        _service.BeginErrorReadLine();
        Assert.True(SpinWait.SpinUntil(() => File.Exists(Socket) && File.Exists(Ear), TimeSpan.FromSeconds(20)), "The sound service doesn't begin");
    }

    private void EndService()
    {
        _service!.Kill();
        _service.WaitForExit();
        File.Delete(Socket);
        File.Delete(Ear);
    }
}
