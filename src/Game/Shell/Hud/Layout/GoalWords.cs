using static Stage.Ui;

/// <summary>How goals look wherever they are shown.</summary>
public static class GoalWords
{
    private const int Above = 2;

    /// <summary>The washed spot of paper behind a picture.</summary>
    public static readonly Color Wash = Color.Hex("DCC698");

    /// <summary>
    /// A slot for one goal: a washed spot of paper, its number below, and a tick for when it is reached. Whoever fills it puts the picture on
    /// the object itself; <see cref="RackCellLabel"/> has the rest.
    /// </summary>
    public static Element GoalSlot(string name, float size) => new Element(name, box => (box.FixedWidth, box.FixedHeight) = (size, size))
        .Add<PictureWidget>()
        .Over(.5f, .5f, Mark("SoftLight", size * 1.25f, Wash).Named("Backing").With<Widget>(static spot => spot.Depth = -1))
        .Over(.84f, .84f, Stack(Icon("round-green", size * .38f), Mark("tick", size * .2f, TextStyle.Cream)).Named("Tick").Do(Lift))
        .Over(.5f, 1, Text("", TextStyle.Figure.Sized(size * .42f)).Named("Number").Do(Lift), 0, size * .26f)
        .Add<RackCellLabel>(static label =>
        {
            label.LabelObject = label.Object.Child("Number")!.Get<Label>();
            label.CheckMark = label.Object.Child("Tick");
        });

    /// <summary>
    /// A row of slots that <see cref="GoalPresentationManager"/> fills, with their parent and its grid.
    /// </summary>
    public static Element GoalRow(float width, float size, int count, Action<SceneObject, Grid, SceneObject[]> use) =>
        new Element("Goals", box => (box.FixedWidth, box.FixedHeight) = (width, size * 1.7f)).Do(o =>
        {
            var container = o.AddChild("Place", place => place.LocalPosition = new(0, size * .3f, 0)).AddChild("CollectorContainer");
            var grid = container.Add<Grid>(cells => (cells.CellWidth, cells.CellHeight, cells.Pivot) = (size * 1.5f, size, Pivot.Center));
            SceneObject[] slots = [.. Enumerable.Range(1, count).Select(i => GoalSlot("Collector" + i, size).Build(container))];
            container.Add<RecipeSigns>(signs =>
                signs.plusSigns = [.. slots.SkipLast(1)
                    .Select(slot =>
                        Mark("plus", size * .24f, TextStyle.SoftInk)
                            .Named("Plus")
                            .Loose()
                            .With<Widget>(sign => (sign.Width, sign.Height) = (size * .24f, size * .24f))
                            .Build(slot))]);
            foreach (var sign in container.Get<RecipeSigns>()!.plusSigns) (sign.LocalPosition, sign.IsActive) = (new(size * .75f, 0, 0), false);
            use(container, grid, slots);
        });

    private static void Lift(SceneObject part)
    {
        foreach (var widget in part.AllBelow<Widget>(true)) widget.Depth += Above;
    }
}
