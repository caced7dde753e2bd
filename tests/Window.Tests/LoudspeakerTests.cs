using System.Diagnostics;
using Xunit;

namespace Desktop.Tests;

public class LoudspeakerTests
{
    private const string Service = "/usr/bin/pulseaudio";

    /// <summary>The system's sound begins anew, or the only headset is pulled out: whoever waited for an answer would wait for ever.</summary>
    [Fact]
    public void TheGameEndsAlsoWhenItsSoundHasGone()
    {
        Assert.SkipUnless(File.Exists(Service), "There is no sound service that could go");
        var folder = Directory.CreateTempSubdirectory("sound").FullName;
        var (socket, script) = (Path.Combine(folder, "socket"), Path.Combine(folder, "stay.txt"));
        File.WriteAllText(script, "wait 300");
        var start = new ProcessStartInfo(
            Service,
            [
                "-n", $"--load=module-native-protocol-unix socket={socket} auth-anonymous=1", "--load=module-null-sink", "--exit-idle-time=-1",
                "--daemonize=no", "--use-pid-file=no"])
        {
            RedirectStandardError = true
        };
        (start.Environment["PULSE_RUNTIME_PATH"], start.Environment["PULSE_STATE_PATH"]) = (folder, folder);
        using var service = Process.Start(start)!;
        service.ErrorDataReceived += static (_, _) => { };
        service.BeginErrorReadLine();
        try
        {
            Assert.True(SpinWait.SpinUntil(() => File.Exists(socket), TimeSpan.FromSeconds(20)), "The sound service doesn't begin");
            using var gallery = GameProcess.GalleryHeardBy("unix:" + socket, "--scene", "Clicks", "--script", script);
            Assert.Equal("ready", gallery.Read());
            service.Kill();
            gallery.End(60);
        }
        finally
        {
            if (!service.HasExited) service.Kill();
        }

        service.WaitForExit();
        Directory.Delete(folder, true);
    }
}
