/*
 * Explains the race with a picture of both boats and three icons; tellsAll makes the button say OK
 * instead of the start text and is passed on to EventAbout.
 */
using static Stage.Ui;

/// <summary>What the race is about.</summary>
public sealed class ZuzuvevedezUrizivInfoDialog(bool tellsAll) : ModalDialog, IAsks<bool>, IHasLayout
{
    public static ZuzuvevedezUrizivInfoDialog Example => new(false);

    public Element Layout() => EventAbout.Layout("teal", "CC_", ContestBoat.Course(320, 380, static course =>
    {
        // Both boats lie below 450, so both get the near wave.
        ContestBoat.Put(course, TeamEnum.Blue, 600, 452, 150);
        ContestBoat.Put(course, TeamEnum.Red, 660, 610, 200);
    }),
        ["boat-stroke", "boat-pennant-red", "boat-cup"],
        Button("green", Say(tellsAll ? "OK" : "CC_Start"), 240, 70).Named("Start").OnEnter().Answers(true, countedAs: "clicks_awesome"),
        tellsAll)
        .CanClose();
}
