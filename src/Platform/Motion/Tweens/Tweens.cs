namespace Stage;

/// <summary>All tweens that run by themselves.</summary>
public static class Tweens
{
    private static List<Tween> _running = [];

    /// <summary>How many there are.</summary>
    public static int Count => _running.Count;

    internal static void Add(Tween tween) => _running.Add(tween);

    internal static void StopRivals(Tween tween)
    {
        for (var i = 0; i < _running.Count; i++)
            if (_running[i] != tween && !_running[i].IsPart && tween.IsRivalOf(_running[i])) _running[i].Stop();
    }

    internal static void Step()
    {
        if (_running.Count == 0) return;
        var count = _running.Count; // whoever joins now begins with the next tick
        for (var i = 0; i < count; i++)
        {
            var tween = _running[i];
            if (tween.IsPart) continue;
            try { tween.Step(); }
            catch (Exception error)
            {
                StageLog.Error($"A tween of {tween.Target} failed and was ended", error);
                tween.Stop();
            }
        }

        _running.RemoveAll(static tween => tween.IsDone || tween.IsPart);
    }
}
