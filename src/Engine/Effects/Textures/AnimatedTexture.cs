using System.Globalization;
using System.Text.RegularExpressions;

/// <summary>
/// Shows the cells of one picture, one after the other. Its sequences are written as short texts: "walk: 0-3, 2x4" shows the cells
/// 0, 1, 2, 3, 4, 4.
/// </summary>
public sealed partial class AnimatedTexture : Component
{
    private static Dictionary<string, (string Name, List<int> Cells)> ParseCache = [];

    private List<int>? currentAnimation;
    private double startTime;
    private int _currentFrame;
    private Material? _material;

    [Flags]
    public enum PlayMode
    {
        Stopped = 0,
        Play = 1,
        Loop = 2,
        PlayAndLoop = Play | Loop,
    }

    /// <summary>The cell before and the one now.</summary>
    public event Action<int, int>? AnimationFrameChanged;

    public event Action? AnimationFinished;
    public event Action? AnimationLooped;

    public int colCount { get; set; } = 4;
    public int rowCount { get; set; } = 4;

    /// <summary>Where the cell 0 lies; rows count from the top.</summary>
    public int rowNumber { get; set; }
    public int colNumber { get; set; }

    /// <summary>How many cells there are when no sequence is played.</summary>
    public int totalCells { get; set; } = 4;

    public int fps { get; set; } = 10;
    public PlayMode startupOption { get; set; } = PlayMode.PlayAndLoop;
    public string startupAnimation { get; set; } = "";
    public List<string> Animations { get; } = [];

    public PlayMode currentPlayMode { get; private set; }
    public Dictionary<string, List<int>> ParsedAnimations { get; } = [];
    public int CurrentSequenceLength => currentAnimation?.Count ?? totalCells;

    public int CurrentFrame
    {
        get => _currentFrame;
        private set
        {
            if (_currentFrame == value) return;
            var before = _currentFrame;
            _currentFrame = value;
            AnimationFrameChanged?.Invoke(before, value);
        }
    }

    /// <summary>All cells, if there is no such sequence.</summary>
    public void PlayAnim(string name, PlayMode mode)
    {
        currentAnimation = ParsedAnimations.GetValueOrDefault(name.ToLowerInvariant());
        SetPlayMode(mode);
        OnFrame();
    }

    public void SetPlayMode(PlayMode mode) => (currentPlayMode, startTime) = (mode, StageClock.UnscaledNow);

    protected override void OnFirstRun()
    {
        if (Get<Renderer>() is { } renderer) renderer.Material = _material = renderer.Material?.Copy() ?? new Material();
        foreach (var text in Animations)
        {
            if (Parse(text) is not { } sequence) continue;
            ParsedAnimations[sequence.Name] = sequence.Cells;
            if (startupAnimation == "") startupAnimation = sequence.Name;
        }

        PlayAnim(startupAnimation, startupOption);
    }

    protected override void OnFrame()
    {
        var count = CurrentSequenceLength;
        if (!currentPlayMode.HasFlag(PlayMode.Play) || count <= 0 || fps == 0) return;
        var index = Math.Max(0, (int)((StageClock.UnscaledNow - startTime) * fps + 1e-4));
        if (index >= count)
        {
            if (currentPlayMode.HasFlag(PlayMode.Loop))
            {
                AnimationLooped?.Invoke();
                startTime += (double)count / fps;
                index %= count;
            }
            else
            {
                currentPlayMode = PlayMode.Stopped;
                AnimationFinished?.Invoke();
                index = count - 1;
            }
        }

        Show(currentAnimation?[index] ?? index);
    }

    private void Show(int cell)
    {
        CurrentFrame = cell;
        if (_material == null) return;
        var size = new Vector2(1f / colCount, 1f / rowCount);
        _material.Scale = size;
        _material.Offset = new(size.X * (colNumber + cell % colCount), 1 - size.Y * (rowNumber + cell / colCount + 1));
    }

    private static (string Name, List<int> Cells)? Parse(string text)
    {
        if (ParseCache.TryGetValue(text, out var known)) return known;
        var definition = Definition().Match(text);
        if (!definition.Success) return null;
        List<int> cells = [];
        foreach (var section in definition.Groups["seq"].Value.Trim().Split(','))
        {
            var match = Section().Match(section.Trim());
            if (!match.Success) continue;
            var (start, repeats) = (Number(match, "start") ?? 0, Number(match, "repeats") ?? 1);
            var end = Number(match, "end") ?? start;
            for (var round = 0; round < repeats; round++)
            {
                for (var cell = start; cell <= end; cell++) cells.Add(cell);
            }
        }

        return ParseCache[text] = (definition.Groups["name"].Value.ToLowerInvariant().Trim(), cells);
    }

    private static int? Number(Match match, string group) =>
        int.TryParse(match.Groups[group].ValueSpan, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;

    [GeneratedRegex(@"(?<name>.+?)\s*:\s*(?<seq>.+)")]
    private static partial Regex Definition();

    [GeneratedRegex(@"((?<repeats>[0-9]+)x)?\s*(?<start>[0-9]+)(-(?<end>[0-9]+))?")]
    private static partial Regex Section();
}
