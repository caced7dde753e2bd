using System.Diagnostics;
using Xunit;

namespace Desktop.Tests;

/// <summary>What ./play does beside the first game after a build. Where this runs there is bash; what is special about Windows is played here.</summary>
public sealed class CompileAheadTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("ahead").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    /// <summary>
    /// There, the SDK ends its lines with two characters, and nothing can take the place of a library that a game uses; but that one can be moved away.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("\\r", "*.dll) [[ ! -e ${!#} ]] || exit 1 ;;")]
    public void TheGamesCodeIsReplacedWhileAGameRuns(string lineEnd, string refused)
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "It is played elsewhere");
        var (game, tools) =
            (Directory.CreateDirectory(Path.Combine(_folder, "game")).FullName, Directory.CreateDirectory(Path.Combine(_folder, "tools")).FullName);
        File.WriteAllText(Path.Combine(game, "Game.dll"), "plain");
        WriteTool("compiler", "[[ $2 == -o ]] && echo machine >\"$3\"");
        WriteTool(
            "dotnet", $"[[ $1 == msbuild ]] && printf '  tool={tools}/compiler{lineEnd}\\n' || printf 'Microsoft.NETCore.App 10.0.1 [/shared]{lineEnd}\\n'");
        WriteTool("mv", $"case ${{!#}} in {refused} esac; exec /bin/mv \"$@\"");
        for (var i = 0; i < 2; i++) // the second time something of the first is left
        {
            var start = new ProcessStartInfo(Path.Combine(GameProcess.Root, "src", "Desktop", "compile-ahead"), [game]);
            start.Environment["PATH"] = $"{tools}:{start.Environment["PATH"]}";
            using var script = Process.Start(start)!;
            script.WaitForExit();
            Assert.Equal((0, "machine\n"), (script.ExitCode, File.ReadAllText(Path.Combine(game, "Game.dll"))));
        }

        void WriteTool(string name, string text)
        {
            var path = Path.Combine(tools, name);
            File.WriteAllText(path, "#!/usr/bin/env bash\n" + text);
            if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(path, (UnixFileMode)Convert.ToInt32("755", 8));
        }
    }
}
