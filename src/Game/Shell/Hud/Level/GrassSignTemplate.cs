using static Stage.Ui;

/// <summary>The sign in the grass: how much of it is left.</summary>
[TemplateBook]
internal static class GrassSignTemplate
{
    private const float IconSize = 46;

    public static void Register() => Templates.Add(GameExpandHUD.Template, BuildSign);

    private static void BuildSign(SceneObject root)
    {
        root.Add<Panel>();
        var sign = root.Add<GameExpandHUD>();
        var board = Icon("Grass_Sign", 118)
            .Over(.5f, .4f, Row(6,
                Icon("RackItem_Clear", IconSize).With<PictureWidget>(icon => sign.ExpandIcon = icon),
                Text("0", TextStyle.Figure.Sized(34)).With<Label>(label => sign.Label = label).Sized(60, 44),
                Stack(Icon("round-green", IconSize), Mark("tick", IconSize / 2, TextStyle.Cream)).Do(tick => sign.CheckMark = tick))).Build(root);
        board.LocalPosition = Vector3.Zero;
        root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new("Still"),
                new("Hit", new Clip("Hit", .3f).Scale("", (0, 1), (.1f, 1.12f), (.3f, 1)), "Still"),
                new("Out", new Clip("Out", .35f).Scale("", (0, 1), (.1f, 1.1f), (.35f, 0))))
            .On(GameExpandHUD.ANIM_COLLECTEDSTART, "Hit").On(GameExpandHUD.ANIM_HUDOUT, "Out"));
    }
}
