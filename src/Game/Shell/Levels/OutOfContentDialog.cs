using static Stage.Ui;

/// <summary>All levels are played: when do new ones come?</summary>
public class OutOfContentDialog : ModalDialog, IHasLayout
{
    private const string ReadyTime = "dlc_ready_epoch";
    private const int SecondsInADay = 86400;

    private Label ContentReadyIn = null!;

    public Element Layout() => Notice(
        "gold", Say("OutOfContent_Title"), Icon("harvest", 120), Text("").With<Label>(label => ContentReadyIn = label),
        Button("green", Say("OK"), 180, 64).OnEnter().Answers("Close", true));

    public static string WhenTheyCome()
    {
        var (ready, now) = (JXQRuntime.GetOrDefault(ReadyTime, -1), JXPlugin.CurrentUnixTime());
        var days = (int)Math.Max(1, (ready - now) / SecondsInADay);
        return ready < 0 ? Say("DLC_Out_Of_Content_None")
            : ready > now ? Say("OutOfContent_Time", "numDays", days, "days", QLoc.TK("App", "Day", "", days))
            : Say("DLC_Out_Of_Content_Passed");
    }

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        ContentReadyIn.Text = WhenTheyCome();
        (Kingdom, Phylum, ClassValue) = ("out_of_content", "view", "after_level_attempt");
        StatManager.TrackCount(Counter, Kingdom, Phylum, ClassValue, "", Genus, Val);
    }
}
