using System.Runtime.InteropServices;
using System.Text;
using Stage;

namespace Orvane.Core.Platform;

internal sealed class DesktopDevice : DeviceInfoBase
{
    private const string IdentifierName = "device";

    private string? _identifier;

    public override double DeviceMemoryMB => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / 1048576.0;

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
