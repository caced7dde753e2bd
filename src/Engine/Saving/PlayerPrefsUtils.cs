public static class PlayerPrefsUtils
{
    /// <summary>Saves the preferences. A failure only leaves a trace: they stay in memory, and the next save may do better.</summary>
    public static void Save(string tracking = "na")
    {
        try
        {
            Preferences.Save();
        }
        catch (Exception error)
        {
            JXCrashReportingManager.LeaveBreadcrumb($"The preferences were not saved: {error.Message}. Exception from {tracking}");
        }
    }
}
