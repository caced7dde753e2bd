using System.Diagnostics;
using Xunit;

namespace Desktop.Tests;

/// <summary>A program of ours in a window of its own. It has to end well and without an error in its log.</summary>
internal sealed class GameProcess : IDisposable
{
    private readonly Process _process;
    private readonly Task<string> _complaints;

    private GameProcess(string program, string[] arguments)
    {
        var file = Path.Combine(Root, program, "bin", "Debug", "net10.0", "MarzelMatch." + Path.GetFileName(program));
        _process = Process.Start(new ProcessStartInfo(file, arguments) { RedirectStandardOutput = true, RedirectStandardError = true, WorkingDirectory = Root })!;
        _complaints = _process.StandardError.ReadToEndAsync();
    }

    public static string Root { get; } = FindRoot();

    /// <summary>The scenes that show each kind of thing by itself.</summary>
    public static GameProcess Gallery(params string[] arguments) => Start("tests/Gallery", arguments);

    public static GameProcess Game(params string[] arguments) => Start("src/Desktop", arguments);

    /// <summary>Waits for a line that the program writes.</summary>
    public string Read()
    {
        var line = _process.StandardOutput.ReadLineAsync();
        Assert.True(line.Wait(TimeSpan.FromSeconds(30)), "The program says nothing");
        return line.Result ?? $"(ended: {_complaints.Result})";
    }

    public void End(int seconds = 120)
    {
        Assert.True(_process.WaitForExit(TimeSpan.FromSeconds(seconds)), "The program doesn't end");
        Assert.Equal("", _complaints.Result);
        Assert.Equal(0, _process.ExitCode);
    }

    public void Dispose()
    {
        if (!_process.HasExited) _process.Kill();
        _process.Dispose();
    }

    private static GameProcess Start(string program, string[] arguments)
    {
        Assert.SkipWhen(OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")), "There is no display");
        return new GameProcess(program, arguments);
    }

    private static string FindRoot()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder.FullName, "MarzelMatch.slnx"))) folder = folder.Parent!;
        return folder.FullName;
    }
}
