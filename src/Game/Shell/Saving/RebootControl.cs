/// <summary>What is to be counted, and done, when the game begins anew.</summary>
public sealed class RebootControl
{
    private readonly List<StatParameters> _stats = [];
    private Action? _doAction;

    /// <summary>Counts why, and loads the game anew.</summary>
    public static void Reload(string why, string what = "")
    {
        var reboot = new RebootControl();
        reboot.AddActionStat(JXGameManager.Reload, new StatParameters(why, what, "", "", "", ""));
        reboot.ProcessRebootControl();
    }

    public void AddActionStat(Action? action, StatParameters stat)
    {
        _doAction += action;
        _stats.Add(stat);
    }

    /// <summary>All counts come first: what is done may take the game away.</summary>
    public bool ProcessRebootControl()
    {
        foreach (var stat in _stats) StatManager.TrackCount("reboot", stat._kingdom, stat._phylum, stat._classValue, stat._family, stat._genus, 1);
        _doAction?.Invoke();
        return true;
    }
}
