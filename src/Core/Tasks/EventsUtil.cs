using Orvane.Core.QLogger;

namespace Orvane.Core.Tasks;

public static class EventsUtil
{
    /// <summary>Calls every handler, whatever becomes of the others; their errors go to the logger.</summary>
    public static void SafeInvoke<T>(EventHandler<T>? handlers, LoggerBase? logger, object? sender, T arguments)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handler(sender, arguments);
            }
            catch (Exception error)
            {
                logger?.Log(LogLevel.Error, "An event handler failed", error);
            }
        }
    }

    public static void SafeInvoke(EventHandler? handlers, LoggerBase? logger, object? sender, EventArgs arguments)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handler(sender, arguments);
            }
            catch (Exception error)
            {
                logger?.Log(LogLevel.Error, "An event handler failed", error);
            }
        }
    }
}
