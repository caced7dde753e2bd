namespace Stage;

/// <summary>What was copied last. A host with a window joins it to the system's.</summary>
public static class Clipboard
{
    private static string _own = "";

    public static Func<string>? Read { get; set; }

    public static Action<string>? Write { get; set; }

    public static string Text
    {
        get => Read?.Invoke() ?? _own;
        set
        {
            _own = value;
            Write?.Invoke(value);
        }
    }
}
