/// <summary>Callbacks whose errors must not reach their caller.</summary>
public static class CallbackUtil
{
    private static Waiter? _waiter;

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

    /// <summary>Calls back as soon as the condition holds: at once, or in the first frame in which it does.</summary>
    public static void WhenTrue(Func<bool> func, Action callback)
    {
        if (func == null) throw new ArgumentException("Parameter 'func' must not be null.");
        if (callback == null) throw new ArgumentException("Parameter 'callback' must not be null.");
        if (Waiter.Try(func, callback)) return;
        if (!_waiter.Exists())
        {
            var holder = new SceneObject("CallbackUtil");
            Scenes.Keep(holder);
            _waiter = holder.Add<Waiter>();
        }
        _waiter.Waiting.Add((func, callback));
    }

    private sealed class Waiter : Component
    {
        public List<(Func<bool> Condition, Action Callback)> Waiting { get; } = [];

        /// <summary>True when there is nothing left to wait for; an error counts as the end of it.</summary>
        public static bool Try(Func<bool> condition, Action callback)
        {
            try
            {
                if (!condition()) return false;
                callback();
            }
            catch (Exception error)
            {
                Debug.LogException(error);
            }
            return true;
        }

        protected override void OnFrame()
        {
            for (var i = 0; i < Waiting.Count; i++)
            {
                var (condition, callback) = Waiting[i];
                if (Try(condition, callback)) Waiting.RemoveAt(i--);
            }
        }
    }
}
