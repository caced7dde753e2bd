using System.Globalization;
using System.Text;

/// <summary>How the start went: each step with its time, and every manager that is there.</summary>
public static class BootReport
{
    public static string Write()
    {
        var report = new StringBuilder("Steps, in their order\n");
        foreach (var (step, time) in JXStartupManager.Times) report.Append(CultureInfo.InvariantCulture, $"  {time.TotalMilliseconds,8:0.0} ms  {step}\n");
        report.Append("Managers\n");
        foreach (var manager in JXGlobals.GetManagers<Component>()) report.Append(CultureInfo.InvariantCulture, $"  {manager.GetType().Name}\n");
        return report.Append(JXStartupManager.GetStatusString()).Append('\n').ToString();
    }
}
