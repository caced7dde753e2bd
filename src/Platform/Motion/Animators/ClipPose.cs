namespace Stage;

/// <summary>Puts an object and what stands below it where a clip wants them.</summary>
internal sealed class ClipPose(SceneObject root)
{
    private readonly Dictionary<string, AnimatedPart> _parts = [];
    private float _blend;
    private float _blended;

    /// <summary>The next clip takes over in so many seconds.</summary>
    public void Blend(float seconds)
    {
        (_blend, _blended) = (seconds, 0);
        if (seconds <= 0) return;
        foreach (var part in _parts.Values) part.Remember();
    }

    /// <summary>The seconds have passed since the last time.</summary>
    public void Show(Clip clip, float time, float seconds)
    {
        foreach (var part in _parts.Values) part.Clear();
        foreach (var track in clip.Tracks)
            if (Find(track.Part) is { } part) part.Want(track, time);
        _blended += seconds;
        var share = _blended < _blend ? Ease.InOutSine.At(_blended / _blend) : 1;
        foreach (var part in _parts.Values)
            if (!part.IsGone) part.Show(share);
    }

    private AnimatedPart? Find(string path)
    {
        if (_parts.TryGetValue(path, out var known) && !known.IsGone) return known;
        var thing = path == "" ? root : root.Child(path);
        if (thing.Exists()) return _parts[path] = new(thing);
        StageLog.WarnOnce($"{root.Path} has no part {path} to animate");
        return null;
    }
}
