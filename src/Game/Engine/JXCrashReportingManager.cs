/// <summary>What happened on the way to a crash, and the errors that the game survived.</summary>
public static class JXCrashReportingManager
{
    public static void LeaveBreadcrumb(string breadcrumb) => throw new NotImplementedException();

    public static void LogHandledException(Exception error) => throw new NotImplementedException();
}
