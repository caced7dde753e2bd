namespace CoreRack;

// What levels ask of these settings before the settings' own file is here.
public static partial class CoreRackSettings
{
    public static List<string>? GetEventOverrideMusic() => null;
    public static bool IsLevelWithinEvent(bool CheckSuppressLumara) => false;
    public static string FormatNumber(double number) => LocaleFormatter.formatNumber(number, "number");
}
