using System.Globalization;
using System.Text;

/// <summary>How the start went: each step with its time, and every manager: there, or gone when its work was done.</summary>
public static class BootReport
{
    public static string Write()
    {
        var report = new StringBuilder("Steps, in their order\n");
        foreach (var (step, time) in JXStartupManager.Times) report.Append(CultureInfo.InvariantCulture, $"  {time.TotalMilliseconds,8:0.0} ms  {step}\n");

        var others = JXGlobals.GetManagers<Component>().Select(static manager => manager.GetType()).ToList();
        report.Append(others.Count == 0 ? "Not one manager was reached\n" : "Managers, in their order\n");
        foreach (var (index, manager) in (others.Count == 0 ? [] : ManagerList.All).Index())
        {
            report.Append(CultureInfo.InvariantCulture, $"  {index + 1,8}  {(others.Remove(manager) ? "there" : "gone"),-5}  {manager.Name}\n");
        }

        if (others.Count > 0) report.Append("Beside them\n");
        foreach (var other in others) report.Append("            ").Append(other.Name).Append('\n');
        foreach (var error in JXBootstrap.ErrorLists) report.Append("What went wrong: ").Append(error).Append('\n');
        return report.Append(JXStartupManager.GetStatusString()).Append('\n').ToString();
    }
}
