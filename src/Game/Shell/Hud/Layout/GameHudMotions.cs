/// <summary>How the parts of the HUD around the board move: by the triggers that the view model sets.</summary>
internal static class GameHudMotions
{
    private const string Rest = "Rest";

    /// <summary>Which parts a level has: A is without power-ups, C has a meter at the side.</summary>
    public static AnimatorTable Modes()
    {
        List<string> names = ["ModeA"];
        foreach (var mode in (string[])["ModeB", "ModeC"])
            foreach (var kind in (string[])["", "-Rush", "-DailyLevel", "-RorevUver"]) names.Add(mode + kind);
        var table = new AnimatorTable(
            [new(Rest), .. names.Select(static name => new AnimatorState("GameHUD-" + name, new Clip(name, 0).Switch("Tools", (0, name != "ModeA"))))]);
        foreach (var name in names) table.On(name, "GameHUD-" + name);
        return table;
    }

    /// <summary>The last five moves breathe.</summary>
    public static AnimatorTable Moves() => new AnimatorTable(
        new(Rest, new Clip("Still", .2f).Scale("", (0, 1), (.2f, 1)), Blend: .2f),
        new("Warning", new Clip("Breathing", .9f, true).Scale("", (0, 1), (.45f, 1.12f), (.9f, 1)), Blend: .2f))
        .On("Moves_Normal", Rest, "Warning").On("Moves_Warning", "Warning", Rest);

    /// <summary>A move that quick moves have earned turns it over; one that it takes shakes it.</summary>
    public static AnimatorTable Hourglass() => new AnimatorTable(
        new(Rest),
        new("Filled", new Clip("Filled", .8f).Between(Ease.InOutQuad).Turn("", (0, 0), (.8f, -360)), Rest),
        new("Emptied", new Clip("Emptied", .5f).Turn("", (0, 0), (.1f, 14), (.25f, -14), (.4f, 8), (.5f, 0)), Rest))
        .On(Rack.ANIM_MOVE_ADDED, "Filled").On(Rack.ANIM_MOVE_SUBTRACTED, "Emptied");

    public static AnimatorTable Goal() => new AnimatorTable(
        new(Rest),
        new("Pulse", Pulse("Pulse", 1.16f), Rest), new("LargePulse", Pulse("LargePulse", 1.35f), Rest),
        new("Pouring", new Clip("Spray", 1.2f).Between(Ease.InOutQuad).Turn("Icon", (0, 0), (.25f, 42), (.95f, 34), (1.2f, 0)), Rest))
        .On("GoalPulse-On", "Pulse").On("Collect", "Pulse").On("GoalPulseLarge-On", "LargePulse").On("Spray", "Pouring").Knows("Open", "Shake", "Percentage");

    public static AnimatorTable Goals() => new AnimatorTable(
        new(Rest),
        new("Gone", new Clip("Empty", .2f).Scale("", (0, 1), (.2f, .01f))),
        new("Coming", new Clip("Intro", .45f).Between(Ease.OutBack).Scale("", (0, .2f), (.45f, 1)), Rest))
        .On("Empty", "Gone").On("Intro", "Coming");

    public static AnimatorTable Score() => new AnimatorTable(
        new(Rest), new("Full", new Clip("Full", .6f).Scale("", (0, 1), (.2f, 1.08f), (.6f, 1)), Rest))
        .On("Active", "Full").Knows("Inactive");

    /// <summary>They greet the player when the board is ready, and remind of themselves when the moves run out.</summary>
    public static AnimatorTable Powerups() => new AnimatorTable(
        new(Rest), new("Wiggling", new Clip("Wiggle", .8f).Turn("", (0, 0), (.1f, 3), (.25f, -3), (.4f, 2.5f), (.55f, -2), (.7f, 1), (.8f, 0)), Rest),
        new("Greeting", Pulse("Intro", 1.08f), Rest))
        .On("Wiggle", "Wiggling").On("Intro", "Greeting");

    private static Clip Pulse(string name, float size) => new Clip(name, .4f).Scale("", (0, 1), (.12f, size), (.26f, .96f), (.4f, 1));
}
