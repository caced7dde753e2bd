namespace Stage;

/// <summary>
/// Something that can be heard: an effect, recorded once or several times, or a piece of music in layers that sound together.
/// </summary>
public sealed class SoundClip
{
    private readonly SoundFile[][] _takes;
    private int _last = -1;

    internal SoundClip(string name, SoundFile[][] takes)
    {
        Name = name;
        _takes = takes;
    }

    public string Name { get; }

    /// <summary>Seconds, of the first recording.</summary>
    public float Length => _takes[0][0].Frames / (float)SoundMixer.Rate;

    /// <summary>Names of the layers, the first of which always sounds.</summary>
    public IReadOnlyList<string> Layers { get; internal init; } = [];

    /// <summary>Those that are silent until someone asks for them.</summary>
    internal bool[] Waits { get; init; } = [];

    /// <summary>Which of the layers sound, each time round; all of them, if there is nothing here.</summary>
    internal bool[][] Rounds { get; init; } = [];

    /// <summary>Frames from one line to the next: layers come and go there.</summary>
    internal int Bar { get; init; }

    /// <summary>When it was heard last, on the clock that never stands still.</summary>
    internal float LastHeard { get; set; } = float.NegativeInfinity;

    /// <summary>Brings its samples into memory, so that it will sound at once. Long music never is there.</summary>
    public void Load()
    {
        foreach (var take in _takes)
            foreach (var file in take)
                if (!file.IsStreamed) SoundMixer.Current?.Reader.Load(file);
    }

    /// <summary>Takes its samples out of memory again. Whoever asks for it later waits for them a moment.</summary>
    public void Unload()
    {
        foreach (var take in _takes)
            foreach (var file in take) file.Forget();
    }

    /// <summary>Any of the recordings but the last one played.</summary>
    internal SoundFile[] Take(Random chance)
    {
        if (_takes.Length == 1) return _takes[0];
        var next = chance.Next(_last < 0 ? _takes.Length : _takes.Length - 1);
        if (_last >= 0 && next >= _last) next++;
        return _takes[_last = next];
    }
}
