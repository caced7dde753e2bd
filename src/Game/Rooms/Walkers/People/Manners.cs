/// <summary>
/// What people do where there is something to do, each as a table for their animators. All of them begin with "interact" or "spawn" and end by
/// themselves, and whoever is tapped meanwhile looks up.
/// </summary>
public static class Manners
{
    /// <summary>What one has with him where he works, if the place offers something.</summary>
    public const string Tool = "tool";

    private const float Moment = .05f;
    private const float AsLongAsItTakes = 3600;

    /// <summary>As one stands when there is nothing to do.</summary>
    public static AnimatorTable Usual { get; } = Table();

    /// <summary>One thing after the other, each for so many seconds.</summary>
    public static AnimatorTable Doing(params (string Move, float Seconds)[] moves) => Working(moves);

    /// <summary>For the thing that the player may buy next: one looks at the drawing, is curious while he chooses, and glad when it stands there.</summary>
    public static AnimatorTable Waiting(params (string Move, float Seconds)[] moves)
    {
        var table = Working(moves, State("Curious", "point", AsLongAsItTakes, "Work0"), State("Glad", "cheer", 2.7f, "End"))
            .Knows("leave")
            .When("anticipate", false, "Work0", "Curious");
        table.When("done", true, "Glad", "Curious");
        for (var i = 0; i < moves.Length; i++) table.When("done", true, "Glad", "Work" + i).When("anticipate", true, "Curious", "Work" + i);
        return table;
    }

    /// <summary>At the edge of the room: who appears there comes in, who arrives there is gone.</summary>
    public static AnimatorTable Leaving()
    {
        var gone = new Clip("Out", Moment).Call(
            0, nameof(AnimationEventHelper.HandleAnimationEvent), new AnimationEvent("HandleAnimationEvent", stringParameter: "Deactivate"));
        return Table(State("In", "idle", Moment, "End"), new("Out", gone, "End")).On("spawn", "In").On("interact", "Out");
    }

    private static AnimatorTable Working((string Move, float Seconds)[] moves, params AnimatorState[] others)
    {
        var works = moves.Select((one, i) =>
            State(
                "Work" + i, one.Move, one.Seconds, i < moves.Length - 1 ? "Work" + (i + 1) : "End",
                i == 0 ? [new AttachPropBehavior { PropName = Tool, PropBone = "Upright" }] : []));
        var table = Table(
            [.. works, State("Disturbed", moves[0].Move == "sleep" ? "stretch" : "wave", 1.4f, "Work0", new RemovePropBehavior { PropName = Tool }), .. others])
            .On("interact", "Work0")
            .On("spawn", "Work0");
        for (var i = 0; i < moves.Length; i++) table.On("emoji_tap", "Disturbed", "Work" + i);
        return table;
    }

    private static AnimatorTable Table(params AnimatorState[] states) => new AnimatorTable(
    [
        State("Idle", "idle", 4, "Idle"), State("Greeting", "wave", 1.4f, "Idle"), .. states,
        new(
            "End", new Clip("End", Moment), "Idle",
            Behaviors: [new RemovePropBehavior { PropName = Tool, When = TimedStateBehavior.TransitionType.OnEnter }, new PathStateTransition()]),
    ]).On("emoji_tap", "Greeting", "Idle").Knows("walk_custom");

    private static AnimatorState State(string name, string move, float seconds, string next, params StateBehavior[] also) =>
        new(name, new Clip(name, seconds), next, Behaviors: [new FigureDoes(move), .. also]);
}
