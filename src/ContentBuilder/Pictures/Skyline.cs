namespace ContentBuilder.Pictures;

/// <summary>
/// Finds room for rectangles on a page, each as low as it fits; what it remembers of the page is only the line up to which it is filled.
/// </summary>
public sealed class Skyline(int width, int height)
{
    private readonly List<(int X, int Y, int Width)> _steps = [(0, 0, width)];

    /// <summary>How far down the page is used.</summary>
    public int Used { get; private set; }

    public bool TryPlace(int wide, int high, out int x, out int y)
    {
        (x, y) = (0, int.MaxValue);
        int best = -1;
        for (int i = 0; i < _steps.Count; i++)
        {
            int top = Top(i, wide);
            if (top < 0 || top + high > height || top >= y)
                continue;
            (best, x, y) = (i, _steps[i].X, top);
        }
        if (best < 0)
            return false;
        Fill(best, x, y + high, wide);
        Used = Math.Max(Used, y + high);
        return true;
    }

    /// <summary>Where a rectangle that begins at this step would come to lie; -1 if it would stand out at the right.</summary>
    private int Top(int step, int wide)
    {
        if (_steps[step].X + wide > width)
            return -1;
        int top = 0;
        for (int left = wide; left > 0; left -= _steps[step++].Width)
            top = Math.Max(top, _steps[step].Y);
        return top;
    }

    private void Fill(int step, int x, int y, int wide)
    {
        _steps.Insert(step, (x, y, wide));
        int end = x + wide, next = step + 1;
        while (next < _steps.Count && _steps[next].X < end)
        {
            var (from, level, length) = _steps[next];
            if (from + length <= end)
            {
                _steps.RemoveAt(next);
                continue;
            }
            _steps[next] = (end, level, from + length - end);
            break;
        }
    }
}
