using static Stage.Ui;

/// <summary>How tasks and rewards of an errand are written down.</summary>
internal static class QuestTaskRow
{
    public static Element Of(ProtoQuest quest, int index, float width)
    {
        var task = quest.tasks[index];
        var isDone = task.runtimeProgress >= task.amount;
        var (text, hint) = (quest.GetQuestTaskDescription(index), quest.GetQuestTaskHint(index));
        var progress = isDone || task.amount == 1 ? "" : QLoc.T2("Dialogs", "QuestDialog_Progress", "progress", task.runtimeProgress, "total", task.amount);
        var way = !isDone && task.shortcut != null && ErrandEvents.LeadsSomewhere(task)
            ? Button("white", QLoc.T("Dialogs", "TabbedHUD_Task_Button_CTA"), 110, 46).Named("GoThere").OnClick(task.DoShortcut).Answers("Close")
            : Row(6,
                PriceOf(task) is > 0 and var gold
                    ? Button("green", "", 100, 46, "coin", LocaleFormatter.formatNumber(gold))
                        .Named("BuyOut")
                        .OnClick(() => BuyOut(task, GameProtoDatabase.GetHardCostCurrencyName(), PriceOf))
                        .Answers("Close")
                    : Space(0),
                StarsOf(task) is > 0 and var stars
                    ? Button("amber", "", 100, 46, "star", LocaleFormatter.formatNumber(stars))
                        .Named("StarBuyOut")
                        .OnClick(() => BuyOut(task, GameProtoDatabase.GetSoftCostCurrencyName(), StarsOf))
                        .Answers("Close")
                    : Space(0));
        return Row(14,
            PictureOf(task, 44),
            (isDone ? Line(text) : Column(2, Line(text), Line(hint, TextStyle.Note))).Growing(),
            Text(progress, TextStyle.Figure.Sized(20)),
            way).Sized(width);
    }

    /// <summary>What is asked for. Once it is done, it steps back behind a tick.</summary>
    public static Element PictureOf(ProtoQuestTask task, float size)
    {
        var isDone = task.runtimeProgress >= task.amount;
        if (string.IsNullOrEmpty(task.icon)) return Icon(isDone ? "check-on" : "check", size * .8f);
        var found = PictureAtlas.Find(task.icon);
        var thing = found.Height > 2 * found.Width ? Foot(found, size) : HousePictures.Thing(task.icon, size, size);
        return isDone
            ? thing.With<PictureWidget>(static picture => picture.Color = picture.Color with { A = .7f }).Over(.88f, .82f, Icon("check-on", size * .45f))
            : thing;
    }

    public static Element Reward(string? item, int amount) => Row(6,
        Icon(
            JXProtoDatabase.GetDataByTypeAndId<ProtoInventoryItem>(item)?.icon ?? JXProtoDatabase.GetDataByTypeAndId<ProtoPowerup>(item)?.iconName ?? "star",
            44),
        Text(QLoc.T2("Dialogs", "QuestLogCell_RewardAmount", "amount", amount), TextStyle.Figure.Sized(24)));

    /// <summary>Of something tall, such as a stove with its chimney, one would hardly see more than a line.</summary>
    private static Element Foot(Picture tall, float width)
    {
        var height = width * tall.Height / tall.Width;
        return new Element("Thing", box => (box.FixedWidth, box.FixedHeight) = (width, width)).Over(.5f, 1, Icon("")
            .Shape(box => (box.FixedWidth, box.FixedHeight) = (width, height))
            .With<PictureWidget>(picture =>
                (picture.Picture, picture.Fill, picture.Direction, picture.Amount) = (tall, PictureFill.Filled, FillDirection.BottomToTop, width / height)),
            0, -height / 2);
    }

    /// <summary>In gold, and the less the more of it is done. 0 where there is nothing to pay.</summary>
    private static int PriceOf(ProtoQuestTask task) =>
        task.runtimeProgress >= task.amount ? 0 : task.hardCash - task.hardCash * task.runtimeProgress / task.amount;

    private static int StarsOf(ProtoQuestTask task) => task.runtimeProgress >= task.amount ? 0 : task.softCash;

    /// <summary>What is left of the task is done by somebody else.</summary>
    private static void BuyOut(ProtoQuestTask task, string currency, Func<ProtoQuestTask, int> priceOf) => JXGameManager.SaveTogether(() =>
    {
        if (priceOf(task) is > 0 and var price
            && InventoryHelper.Pay(currency, price, StatManager.econReasonField("purchase", "quest_task", task.quest, null, null)))
            JXQuestManager.Instance.OrNull()?.AddProgress(task, task.amount, true, true);
    });
}
