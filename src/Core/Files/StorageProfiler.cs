namespace Orvane.Core.Util;

/// <summary>Would count what is read and written. It is switched off for good.</summary>
public static class StorageProfiler
{
    public static bool IsEnabled => false;

    public static void RegisterStorageInputTransfer(string file, long size)
    {
    }

    public static void RegisterStorageOutputTransfer(string file, long size)
    {
    }
}
