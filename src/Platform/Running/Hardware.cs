using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using Microsoft.Win32;

namespace Stage;

/// <summary>What the system says about the machine below it: each system in its own way, and null where it says nothing.</summary>
public static partial class Hardware
{
    private const string Board = @"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\BIOS";
    private const string Processor = @"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\CentralProcessor\0";
    private const byte OnMains = 1;
    private const byte MostPercent = 100;

    public static string? Maker =>
        Pick(static () => File.ReadAllText("/sys/class/dmi/id/sys_vendor"), static () => Register(Board, "SystemManufacturer"), static () => "Apple");

    public static string? Model =>
        Pick(static () => File.ReadAllText("/sys/class/dmi/id/product_name"), static () => Register(Board, "SystemProductName"), static () => Ask("hw.model"));

    public static string? ProcessorMaker =>
        Pick(static () => OfProcessor("vendor_id"), static () => Register(Processor, "VendorIdentifier"), static () => "Apple");

    public static string? ProcessorName =>
        Pick(static () => OfProcessor("model name"), static () => Register(Processor, "ProcessorNameString"), static () => Ask("machdep.cpu.brand_string"));

    public static string? Megahertz => Pick(
        static () => File.ReadAllText("/sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_max_freq").Trim()[..^3],
        static () => Register(Processor, "~MHz"), static () => null);

    public static string? SoundCard => Pick(
        static () => File.ReadLines("/proc/asound/cards").FirstOrDefault()?.Split(" - ", 2) is [_, var name] ? name : null,
        static () => null, static () => null);

    /// <summary>In percent, and whether it is being filled; null without one.</summary>
    public static (int Level, bool IsCharging)? Battery
    {
        get
        {
            if (OperatingSystem.IsWindows())
                return GetSystemPowerStatus(out var power) && power.Percent <= MostPercent ? (power.Percent, power.Mains == OnMains) : null;
            var battery = OperatingSystem.IsLinux() ? Directory.GetDirectories("/sys/class/power_supply", "BAT*").FirstOrDefault() : null;
            return battery == null ? null
                : (
                    int.Parse(File.ReadAllText(Path.Combine(battery, "capacity")), CultureInfo.InvariantCulture),
                    File.ReadAllText(Path.Combine(battery, "status")).Trim() != "Discharging");
        }
    }

    private static string? Pick(Func<string?> linux, Func<string?> windows, Func<string?> mac) =>
        (OperatingSystem.IsLinux() ? linux : OperatingSystem.IsWindows() ? windows : mac)()?.Trim();

    /// <summary>Of the first processor.</summary>
    private static string? OfProcessor(string name) =>
        File.ReadLines("/proc/cpuinfo").FirstOrDefault(line => line.StartsWith(name, StringComparison.Ordinal)) is { } line
            ? line[(line.IndexOf(':') + 1)..]
            : null;

    private static string? Register(string key, string name) =>
        OperatingSystem.IsWindows() ? Convert.ToString(Registry.GetValue(key, name, null), CultureInfo.InvariantCulture) : null;

    private static string? Ask(string name)
    {
        var answer = new byte[256];
        nint length = answer.Length;
        return sysctlbyname(name, answer, ref length, 0, 0) == 0 ? Encoding.UTF8.GetString(answer, 0, (int)length).TrimEnd('\0') : null;
    }

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int sysctlbyname(string name, byte[] answer, ref nint length, nint change, nint changeLength);

    [LibraryImport("kernel32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool GetSystemPowerStatus(out Power power);

    [StructLayout(LayoutKind.Sequential)]
    private struct Power
    {
        public byte Mains;
        public byte Battery;
        public byte Percent; // 255 without a battery
        public byte Saver;
        public int SecondsLeft;
        public int SecondsInAll;
    }
}
