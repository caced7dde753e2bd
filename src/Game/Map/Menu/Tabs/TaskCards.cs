using static Stage.Ui;

/// <summary>How the things to do look: one after the other, with the way there on what can be paid, and as drawings what comes later.</summary>
internal static class TaskCards
{
    public const float Height = 104;
    public const float Gap = 12;

    private const float Width = 520;

    /// <summary>The whole tab: at the left the room as it stands and what Marzel thinks, at the right what is to be done.</summary>
    public static Element Tab() => new Element("Tasks").Add<MapHUDTasksTabViewModel>().Do(static tab => MapHUDMenuTemplates.Halves(
        26,
        Column(
            14,
            Frame("row", 14, 12, Column(
                8, new Element("Room").Do(static view => RoomView(view)), Row(
                    12,
                    Text("", TextStyle.Headline.Sized(28)).Shows(nameof(MapHUDTasksTabViewModel.ZoneText)),
                    Text("", TextStyle.Headline.Sized(28)).Shows(nameof(MapHUDTasksTabViewModel.PercentText))),
                Row(
                    10, Bar("green", 0, 262, 24).ShowsShare(nameof(MapHUDTasksTabViewModel.ZoneShare)),
                    Icon("gift", 40).Named("Rewards").AsButton().Calls(nameof(MapHUDTasksTabViewModel.ToggleTooltip))
                        .ShownIf(nameof(MapHUDTasksTabViewModel.IsUnfinished)))))
                .Over(.5f, .5f, Rewards().ShownIf(nameof(MapHUDTasksTabViewModel.ShouldShowToolTip)), 0, 4),
            Row(
                24,
                new Element("Marzel", static box => (box.FixedWidth, box.FixedHeight) = (92, 140)).Do(static place => place.AddChild("Figure", static figure =>
                {
                    figure.LocalPosition = new(-2, -70, 0);
                    figure.Add<FigureWidget>(static widget => (widget.Figure, widget.Pivot, widget.Height) = ("marzel", Pivot.Bottom, 128));
                    figure.Add<TitleFigure>();
                })),
                Frame("speech", 22, 16, Text("").Shows(nameof(MapHUDTasksTabViewModel.Thought))).Shape(static box => box.MostWidth = 226)
                    .Over(0, .5f, Icon("speech-tail", 24).Do(static tail => tail.LocalAngles = new(0, 0, -90)), -10))),
        Layout()).Build(tab));

    /// <summary>What the finished room will bring.</summary>
    private static Element Rewards() => Frame("speech", 20, 14, Column(
        8, Text("").Shows(nameof(MapHUDTasksTabViewModel.ToolTipText)),
        Row(14).ShowsList<ZoneCompleteRewardCellViewModel>(nameof(MapHUDTasksTabViewModel.Rewards), static () => Column(
            0,
            Icon("", 48).ShowsPicture(nameof(ZoneCompleteRewardCellViewModel.IconName)).Add<RewardTip>(),
            Text("", TextStyle.Figure.Sized(20)).Shows(nameof(ZoneCompleteRewardCellViewModel.Amt))))))
        .Shape(static box => box.MostWidth = 300).Add<Panel>(static above => above.Depth = 1);

    private static Element Layout() => Column(
        Gap,
        Column(Gap).Named("Tasks").ShowsList<TaskCardViewModel>(nameof(MapHUDTasksTabViewModel.CurrentSocketTasks), Task),
        Column(Gap).Named("Coming").ShowsList<ComingSocketViewModel>(nameof(MapHUDTasksTabViewModel.ComingSockets), Coming));

    private static Element Task() => Card("row", Row(
        16, Thing<TaskCardViewModel>(nameof(TaskCardViewModel.IconName), static task => task.IconName),
        Column(2,
            Line("", TextStyle.Body.Sized(18)).Shows(nameof(TaskCardViewModel.TaskDescription)),
            Line("", TextStyle.Note).Shows(nameof(TaskCardViewModel.StarCost)),
            Bar("green", 0, 200, 14).Named("Stages").ShowsShare(nameof(TaskCardViewModel.StageShare)).ShownIf(nameof(TaskCardViewModel.IsStagedSocket)))
            .Growing(),
        Button("green", "", 132, 54)
            .Shows(nameof(TaskCardViewModel.ButtonText))
            .Calls(nameof(TaskCardViewModel.Focus))
            .OnEnter()
            .ShownIf(nameof(TaskCardViewModel.IsNext)),
        Button("white", "", 132, 54)
            .Shows(nameof(TaskCardViewModel.ButtonText))
            .Calls(nameof(TaskCardViewModel.Focus))
            .ShownIf(nameof(TaskCardViewModel.IsLater)),
        Icon("check-on", 40).ShownIf(nameof(TaskCardViewModel.IsDone)))).ShowsPicture(nameof(TaskCardViewModel.Paper));

    private static Element Coming() => Card("row", Row(
        16, Thing<ComingSocketViewModel>(nameof(ComingSocketViewModel.Drawing), static coming => coming.Drawing),
        Column(2,
            Line("", TextStyle.Body.Sized(18)).Shows(nameof(ComingSocketViewModel.Name)),
            Line("", TextStyle.Note).Shows(nameof(ComingSocketViewModel.When))).Growing(),
        Price("", "star", 32).Shows(nameof(ComingSocketViewModel.Cost))));

    private static Element Thing<T>(string property, Func<T, string> picture) where T : ViewModelBase =>
        Drawn.From<T>(property, model => picture(model) is { Length: > 0 } name ? HousePictures.Thing(name, 96, 80) : Space(96, 80));

    private static Element Card(string paper, Element content) =>
        Frame(paper, 18, 8, content).Shape(static box => (box.FixedWidth, box.FixedHeight) = (Width, Height));

    private static void RoomView(SceneObject view)
    {
        if (RoomPlan.OfZone(SocketManager.Instance.OrNull()?.GetLastUnlockedZoneWithProtoData()) is { } room) HousePictures.Room(room, 166).Build(view);
    }
}
