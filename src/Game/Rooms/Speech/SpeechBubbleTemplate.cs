/*
 * Registers under Path the recipe for the bubble that RoomSpeechBubbleManager loads and copies.
 * RoomSpeechBubble sits on the root, over two mirrored versions that both start with alpha 0,
 * until it has picked one and placed it. The animator on the root scales both together, so its
 * triggers must keep the names that RoomSpeechBubble sets.
 */
using static Stage.Ui;

[TemplateBook]
internal static class SpeechBubbleTemplate
{
    public const string Path = "UITemplateFolder/SpeechBubble-01";

    private const float Width = 330, Tail = 28;

    /// <summary>
    /// Going takes .2 seconds, less than the bubble's default _fadeoutTime of .3, so it has shrunk
    /// before it is hidden.
    /// </summary>
    private static AnimatorTable Motion => new AnimatorTable(
            new("Away", new Clip("Away", .01f).Scale("", (0, .01f))),
            new("Coming", new Clip("Coming", .3f).Between(Ease.OutBack).Scale("", (0, .01f), (.3f, 1)), "There"),
            new("There", new Clip("There", .01f).Scale("", (0, 1))),
            new("Going", new Clip("Going", .2f).Scale("", (0, 1), (.2f, .01f)), "Away"))
        .On("In", "Coming").On("Out", "Going");

    public static void Register() => Templates.Add(Path, static root =>
    {
        root.Layer = Layers.Index(UiRoot.LayerName);
        var bubble = root.Add<RoomSpeechBubble>();
        bubble.Above = Version(root, "Above", 1);
        bubble.Below = Version(root, "Below", -1);
        bubble._animator = root.Add<Animator>(static animator => animator.Table = Motion);
    });

    /// <summary>The side is 1 above the speaker and -1 below him; there the tail points upwards.</summary>
    private static RoomSpeechBubbleVersion Version(SceneObject root, string name, int side)
    {
        var place = root.AddChild(name);
        var panel = place.Add<Panel>(static panel => panel.Alpha = 0);
        var version = place.Add<RoomSpeechBubbleVersion>(version => version.Panel = panel);
        // The pivot is the edge nearest the speaker, 28 × .7 = 19.6 units from the origin, so
        // longer text grows away from him.
        Frame("speech", 22, 16, Text("").With<Label>(words => version.Words = words)).Named("Paper")
            .Shape(box => (box.MostWidth, box.Pivot, box.Placed) = (Width, side > 0 ? Pivot.Bottom : Pivot.Top, null))
            .With<PictureWidget>(paper => version.Paper = paper).Build(place).LocalPosition = new(0, side * Tail * .7f, 0);
        // PointAt later changes only X; the height and the flip set here stay.
        version.Pointer = place.AddChild("Pointer", tail =>
        {
            (tail.LocalPosition, tail.LocalScale) = (new(0, side * Tail * .45f, 0), new(1, side, 1));
            tail.Add<PictureWidget>(static picture => (picture.PictureName, picture.Height, picture.Width) = ("speech-tail", Tail, Tail * 1.2f));
        });
        return version;
    }
}
