namespace Stage;

/// <summary>A movement that repeats itself: its length, and what sets the pose of a moment from 0 to 1.</summary>
public sealed record FigureMove(string Name, float Seconds, Action<FigurePose, float> Set)
{
    /// <summary>Seconds may run on for ever.</summary>
    public FigurePose At(float seconds, FigurePose? into = null)
    {
        var pose = into ?? new FigurePose();
        pose.Clear();
        Set(pose, seconds / Seconds % 1);
        return pose;
    }
}
