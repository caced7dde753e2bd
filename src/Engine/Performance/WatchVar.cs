/// <summary>A value that one wants to follow while the game runs. It stands beside the frame rate, where that is shown (setting dev_only_showFPS).</summary>
public abstract class WatchVar
{
    private static Dictionary<string, WatchVar> _all = [];

    protected WatchVar(string name)
    {
        Name = name;
        _all.Add(name, this); // two of one name would be taken for one
    }

    public string Name { get; set; }

    public static IReadOnlyCollection<WatchVar> All => _all.Values;

    public abstract object GetValue();

    public override string ToString() => FormattableString.Invariant($"{Name} {GetValue()}");
}
