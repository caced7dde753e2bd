/// <summary>Callbacks whose errors must not reach their caller.</summary>
public static class CallbackUtil
{
    /// <summary>Calls the callback if there is one; its errors are logged.</summary>
    public static void SafeCallback<T>(Action<T>? callback, T value)
    {
        try
        {
            callback?.Invoke(value);
        }
        catch (Exception error)
        {
            Debug.LogException(error);
        }
    }
}
