namespace Stage;

/// <summary>Plays clips by their names, without states: for things that move when they are told to.</summary>
public sealed class ClipPlayer : Component
{
    private const float Rounding = 1e-5f;

    private ClipPose? _pose;
    private Clip? _clip;

    public List<Clip> Clips { get; } = [];

    /// <summary>Played whenever the object is switched on.</summary>
    public string? PlaysAtOnce { get; set; }

    public float Speed { get; set; } = 1;

    /// <summary>Seconds into the clip.</summary>
    public float Time { get; set; }

    public string ClipName => _clip?.Name ?? "";

    public float ClipLength => _clip?.Seconds ?? 0;

    public bool IsPlaying { get; private set; }

    public Clip? Find(string name) => Clips.Find(clip => clip.Name == name);

    /// <summary>From its beginning; gradually if some seconds are given. False if there is no such clip.</summary>
    public bool Play(string name, float blend = 0)
    {
        if (Find(name) is not { } clip) return false;
        _pose ??= new ClipPose(Object);
        _pose.Blend(blend);
        (_clip, IsPlaying, Time) = (clip, true, 0);
        Show(0);
        return true;
    }

    /// <summary>A routine can wait for this; over at once if there is no such clip.</summary>
    public Wait PlayToEnd(string name) => Play(name) ? Wait.While(() => this.Exists() && IsRunning && IsPlaying && ClipName == name) : Wait.Seconds(0);

    public void Stop() => IsPlaying = false;

    /// <summary>Shows this moment of the clip at once.</summary>
    public void Sample()
    {
        if (_clip != null) Show(0);
    }

    protected override void OnEnabled()
    {
        if (PlaysAtOnce != null) Play(PlaysAtOnce);
    }

    protected internal override void OnFrame()
    {
        if (!IsPlaying || _clip is not { } clip) return;
        var before = Time;
        Time += StageClock.Delta * Speed;
        if (!clip.Loops && MathF.Abs(Time - clip.Seconds) < Rounding) Time = clip.Seconds; // or what is called at its end never would be
        Show(StageClock.Delta);
        if (clip.MayCall(before, Time, clip.Loops)) MakeCalls(clip, before <= 0 ? -1e-6f : before);
        if (_clip == clip && !clip.Loops && Time >= clip.Seconds) IsPlaying = false;
    }

    /// <summary>By itself, since its closure costs memory.</summary>
    private void MakeCalls(Clip clip, float before) => clip.MakeCalls(Object, before, Time, clip.Loops, () => IsPlaying && _clip == clip);

    private void Show(float seconds) => _pose!.Show(_clip!, _clip!.Loops && _clip.Seconds > 0 ? Time % _clip.Seconds : Math.Clamp(Time, 0, _clip.Seconds), seconds);
}
