using static Stage.Ui;

/// <summary>The choice of colours beside a fruit: above it, or below it where there is no room.</summary>
[TemplateBook]
internal static class ColorCarouselTemplates
{
    private const string Candy = "UITemplateFolder/ColorChangerCandy";

    /// <summary>Over what the tool says of itself.</summary>
    private const int Depth = 71;

    private const float FromFruit = 84;
    private const float CandySize = 62;

    public static void Register()
    {
        Templates.Add(Candy, static root =>
        {
            root.Add<ColorChangerViewModel>();
            Stack(
                Press("round-white", Icon("", 44).ShowsPicture(nameof(ColorChangerViewModel.IconName)), CandySize)
                    .Calls(nameof(ColorChangerViewModel.FruitClick)))
                .Fill(root);
        });
        Templates.Add("UITemplateFolder/Tooltip_select_up", static root => Build(root, FromFruit));
        Templates.Add("UITemplateFolder/Tooltip_select_down", static root => Build(root, -FromFruit));
    }

    private static void Build(SceneObject root, float above)
    {
        root.Add<Panel>(static panel => panel.Depth = Depth);
        var choice = root.Add<TooltipSelectViewModel>(static choice => choice.colorChangerCandy = Templates.Find(Candy));
        Frame("panel-medium", 14, 12, Row(8).Named("Colors").Do(row => choice.grid = row)).Named("Sheet").Add<HitArea>().Build(root);
        root.Add<Animator>(animator => animator.Table = new AnimatorTable(
            new AnimatorState(
                "Coming", new Clip("Coming", .2f).Between(Ease.OutBack).Move("Sheet", (0, 0, above / 2), (.2f, 0, above)).Scale("Sheet", (0, .3f), (.2f, 1)))));
    }
}
