using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using Stage;

namespace Orvane.Core.Platform;

internal sealed class DesktopDevice : DeviceInfoBase
{
    private const string IdentifierName = "device";

    private string? _identifier;

    public override double DeviceMemoryMB => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / 1048576.0;

    public override double CurrentMemoryMB => Environment.WorkingSet / 1048576.0;
    public override FormFactor FormFactor => FormFactor.Desktop;
    public override string OperatingSystem => Machine.System.ToString();
    public override Version? OperatingSystemVersion => Environment.OSVersion.Version;
    public override string PreferredLanguage => SystemLanguage.Code;
    public override string CPUArchitectureName => RuntimeInformation.OSArchitecture.ToString();
    public override int CPUNumberOfLogicalCores => Environment.ProcessorCount;
    public override string GPUName => Machine.GraphicsCard is { Length: > 0 } card ? card : DeviceInfoConstants.UnknownValue;
    public override string GraphicsApiName => "OpenGL";
    public override string GraphicsApiFeatureLevel => Machine.ShaderLevel.ToString(CultureInfo.InvariantCulture);
    public override int ScreenWidth => Screen.Width;
    public override int ScreenHeight => Screen.Height;
    public override double ScreenDpi => Screen.DotsPerInch;

    public override int CPULoadPercentage
    {
        get
        {
            using var process = Process.GetCurrentProcess();
            var passed = DateTime.Now - process.StartTime;
            return passed > TimeSpan.Zero ? (int)Math.Clamp(100 * (Environment.CpuUsage.TotalTime / passed) / Environment.ProcessorCount, 0, 100) : -1;
        }
    }

    public override string DeviceUniqueIdentifier => _identifier ??= ReadOrMake();

    public override ClientId GetClientId() =>
        Machine.System != MachineSystem.MacOS ? ClientId.PC : RuntimeInformation.OSArchitecture == Architecture.Arm64 ? ClientId.ArmMAC : ClientId.MAC;

    private static string ReadOrMake()
    {
        var made = Guid.NewGuid().ToString("N");
        if (UserFolder.At(IdentifierName) is not { } path) return made;
        try
        {
            if (File.Exists(path) && File.ReadAllText(path) is { Length: > 0 } known) return known;
            UserFolder.Replace(path, Encoding.ASCII.GetBytes(made));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            StageLog.Warning($"This machine's name can't be kept: {error.Message}");
        }
        return made;
    }
}
