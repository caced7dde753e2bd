using System.Collections;

/// <summary>
/// The one owner of all ways: between house and map, from region to region, from room to room, into a level and out of it. He takes one at a time,
/// so that no place comes to stand in another one, and no door closes behind the last who would have opened it.
/// </summary>
public static class Journeys
{
    private static List<(Component Guide, IEnumerator Way, Component Wisher)> _ways = []; // the first is under way

    public static bool IsUnderWay => _ways.Count > 0;

    /// <summary>A wish of the player's. False, and nothing happens, while he is on his way already.</summary>
    public static bool TryBegin(Component guide, IEnumerator way)
    {
        if (IsUnderWay) return false;
        Begin(guide, way);
        return true;
    }

    /// <summary>What the game must do: it begins when those before have ended.</summary>
    /// <param name="guide">Runs the way.</param>
    /// <param name="wisher">Once he has gone, the way isn't wanted any more, unless it has begun.</param>
    public static void Begin(Component guide, IEnumerator way, Component? wisher = null)
    {
        _ways.Add((guide, way, wisher.OrNull() ?? guide));
        if (_ways.Count == 1) SetOut();
    }

    private static void SetOut()
    {
        while (_ways is [var (guide, way, wisher), ..])
        {
            if (guide.Exists() && wisher.Exists())
            {
                guide.StartRoutine(Travel(way));
                return;
            }

            _ways.RemoveAt(0);
        }
    }

    /// <summary>However it ends, the next one may begin. Whoever didn't arrive is let out at least.</summary>
    private static IEnumerator Travel(IEnumerator way)
    {
        var hasArrived = false;
        try
        {
            yield return way;
            hasArrived = true;
        }
        finally
        {
            _ways.RemoveAt(0);
            if (!hasArrived) TransitionManager.Instance.OrNull()?.OpenLoadingScreens();
            SetOut();
        }
    }
}
