namespace Stage;

/// <summary>
/// Runs the game without a window, as fast as the processor allows: the same ticks as on a display, with the same results.
/// </summary>
public sealed class HeadlessHost
{
    /// <summary>The size that the game takes its window to have.</summary>
    public HeadlessHost(int width = 1280, int height = 720)
    {
        MainThread.Claim();
        Screen.Resize(width, height);
    }

    public CountingGraphics Graphics { get; } = new();

    /// <summary>Whether each tick is also drawn, by <see cref="Graphics"/>: slower, but errors in drawing show.</summary>
    public bool Draws { get; set; }

    public void Run(int ticks)
    {
        for (var i = 0; i < ticks; i++) Tick();
    }

    /// <summary>Runs until the condition holds; false if it still doesn't after that many ticks.</summary>
    public bool RunUntil(Func<bool> condition, int mostTicks = 3600)
    {
        for (var i = 0; !condition(); i++)
        {
            if (i == mostTicks) return false;
            if (i > mostTicks / 2) Thread.Sleep(2); // the disk and the publisher work on other threads, and need real time
            Tick();
        }

        return true;
    }

    /// <summary>Plays a script to its end. Its pictures are drawn, but not kept.</summary>
    public void Play(PlayScript script)
    {
        while (script.Continue())
        {
            Tick();
            if (script.TakeShot() != null) Drawing.Show(Graphics);
        }
    }

    private void Tick()
    {
        World.Tick();
        if (Draws) Drawing.Show(Graphics);
    }
}
