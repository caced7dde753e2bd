using static Stage.Ui;

/// <summary>Five silent seconds in the garden cinema. Meanwhile the game stands still; afterwards it goes on as before.</summary>
[Dialog(Results = [Seen])]
public class TestClipDialog : ModalDialog, IHasLayout
{
    public const string Seen = "Seen";
    public const float Seconds = 5;

    private const float Height = 400;

    private Action<bool>? _ended;
    private ProgressBar _time = null!;
    private float _played;
    private float? _clock;

    public Element Layout() => Dialog("teal", Say("TestClip_Title"), Column(
        14, Space(600, 8),
        Icon("cinema", Height)
            .Over(.5f, .26f, Text(Say("TestClip_Body"), TextStyle.Headline.Sized(28)).Sized(400))
            .Over(.5f, .44f, ShadowPlay.Layout()),
        Bar("blue", 0, 420).With<ProgressBar>(bar => _time = bar),
        Text(Say("TestClip_Explained"), TextStyle.Note)), 760).CanClose();

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        _ended = setupArgs.ElementAtOrDefault(0) as Action<bool>;
    }

    public override void OnClose()
    {
        base.OnClose();
        End(Result == Seen);
    }

    protected override void OnFrame()
    {
        if (Get<JXDialog>() is not { IsOpenComplete: true } dialog) return;
        if (dialog.IsClosing)
        {
            LetTimePass();
            return;
        }

        if (_clock == null) (_clock, StageClock.Scale) = (StageClock.Scale, 0);
        _played += StageClock.UnscaledDelta;
        _time.Value = _played / Seconds;
        if (_played < Seconds) return;
        Result = Seen;
        Clicked = true;
        LetTimePass();
        Dialogs.Close(this);
    }

    /// <summary>Whatever took it away: who waits for its end hears of it.</summary>
    protected override void OnDestroyed()
    {
        LetTimePass();
        End(false);
    }

    private void LetTimePass()
    {
        if (_clock is { } before) StageClock.Scale = before;
        _clock = null;
    }

    private void End(bool isSeen)
    {
        var ended = _ended;
        _ended = null;
        ended?.Invoke(isSeen);
    }
}
