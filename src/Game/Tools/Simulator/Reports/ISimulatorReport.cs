using System.Globalization;

/// <summary>A text about a whole run, made when it is constructed.</summary>
public abstract class ISimulatorReport
{
    protected readonly SimulatorSettings settings;
    protected string fullReport = "";
    protected string errors = "";

    protected ISimulatorReport(SimulatorSettings settings)
    {
        this.settings = settings;
        GenerateReport();
    }

    public string GetFullReport() => fullReport;
    public string GetErrors() => errors;

    /// <summary>Somebody should look at it.</summary>
    public virtual bool HasErrors => !string.IsNullOrWhiteSpace(errors);

    protected abstract void GenerateReport();

    protected string CreateLevelsReportHeader() => $"Levels:{settings.GetLevelsToString()}\n\n\n";

    protected static string AddTimeReport(float totalTime)
    {
        var time = TimeSpan.FromSeconds(totalTime);
        return string.Create(CultureInfo.InvariantCulture, $"\n\nTotal Runtime - {time.Days:D2}d:{time.Hours:D2}h:{time.Minutes:D2}m:{time.Seconds:D3}s");
    }

    /// <summary>The levels of the run in their order, with what came of them; null for those that weren't played.</summary>
    protected IEnumerable<(int Level, SimulatorLevelData? Data)> Results() =>
        settings.GetLevels().Select(level => (level, SimulatorLevelData.GetLevelData(SimulatorLevelData.GetCurrentPath(level, settings.loggingPath))));
}
