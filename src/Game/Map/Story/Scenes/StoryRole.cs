/// <summary>
/// Who does what in a story, one thing after the other. When the player has seen enough, everybody comes to an end of his own.
/// <code>new StoryRole(from: -7).Waits(.4f).Walks(0, 2.6f).Does("stretch", 2.6f).Stays("idle")</code>
/// </summary>
internal sealed class StoryRole(float from = 0)
{
    private const string End = "End";

    private readonly List<AnimatorState> _states = [];
    private float _x = from;

    /// <summary>In units beside the place that the scene gives him.</summary>
    public StoryRole Walks(float to, float seconds) => Add(seconds, to, "walk", Ease.Linear);

    /// <summary>Glides there without a step: a boat, the picture's frame.</summary>
    public StoryRole Glides(float to, float seconds, Ease between = Ease.InOutSine) => Add(seconds, to, null, between);

    public StoryRole Waits(float seconds) => Add(seconds, _x, null, Ease.Linear);

    /// <summary>With a call for what he has been given: his particles, a sound.</summary>
    public StoryRole Does(string move, float seconds, string? call = null, object? argument = null) => Add(seconds, _x, move, Ease.Linear, call, argument);

    /// <summary>Until the end.</summary>
    public AnimatorTable Stays(string move, string atTheEnd = "cheer")
    {
        _states.Add(new(Name(_states.Count), Still(), Behaviors: [new PuppetMoves(move)]));
        _states.Add(new(End, Still(), Behaviors: [new PuppetMoves(atTheEnd)]));
        return new AnimatorTable([.. _states]).On(VignetteComplete.EndTrigger, End);
    }

    /// <summary>For things, which do nothing of their own accord.</summary>
    public AnimatorTable Rests()
    {
        _states.Add(new(Name(_states.Count), Still()));
        return new AnimatorTable([.. _states]);
    }

    private StoryRole Add(float seconds, float to, string? move, Ease between, string? call = null, object? argument = null)
    {
        var number = _states.Count;
        var clip = new Clip(Name(number), seconds).Between(between).Move("", (0, _x, 0), (seconds, to, 0));
        if (call != null) clip.Call(0, call, argument);
        _states.Add(new(clip.Name, clip, Name(number + 1), Behaviors: move == null ? null : [new PuppetMoves(move)]));
        _x = to;
        return this;
    }

    private Clip Still() => new Clip("Still", 1, true).Move("", (0, _x, 0));

    private static string Name(int number) => FormattableString.Invariant($"{number}");
}
