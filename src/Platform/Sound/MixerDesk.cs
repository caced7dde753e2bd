namespace Stage;

/// <summary>Knobs by name, and settings of all of them that can be moved to together.</summary>
public sealed class MixerDesk(params string[] groups)
{
    private readonly MixerGroup[] _groups = [.. groups.Select(name => new MixerGroup(name))];
    private readonly Dictionary<string, float[]> _snapshots = [];
    private Tween? _change;

    /// <summary>The first whose name contains this.</summary>
    public MixerGroup? Find(string name) => Array.Find(_groups, group => group.Name.Contains(name, StringComparison.Ordinal));

    /// <summary>False if there is no such snapshot.</summary>
    public bool ChangeTo(string snapshot, float seconds)
    {
        if (!_snapshots.TryGetValue(snapshot, out var volumes)) return false;
        float[] before = [.. _groups.Select(group => group.Volume)];
        _change?.Stop();
        _change = Tweening.Run(seconds, share =>
        {
            for (var i = 0; i < _groups.Length; i++) _groups[i].Volume = float.Lerp(before[i], volumes[i], share);
        }).With(Ease.Linear).Unscaled();
        return true;
    }
}
