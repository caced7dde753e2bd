using System.Collections;
using System.Globalization;
using static Stage.Ui;

/// <summary>The lives on a HUD: a heart with their number, the time until the next one, and a plus for who doesn't want to wait.</summary>
public class LivesWidget : HUDElement
{
    public SceneObject? FullHeart;
    public SceneObject? EmptyHeart;
    public SceneObject? InfiniteHeart;
    public SceneObject? AddLivesButton;

    /// <summary>Where the plus would be.</summary>
    public SceneObject? OverlayButton;

    public Label? LivesCountLabel;
    public Label? TimerLabel;

    /// <summary>Moves when the number changes.</summary>
    public Animator? Anim;

    public string animTrigger = "";

    private PictureWidget? _heart;
    private bool _livesHUDTimerEnabled = true;
    private Routine? _disableRoutine;

    /// <summary>The widget as it stands in a row of a HUD.</summary>
    public static Element Layout() => CurrencyWidget.Explain(Layout<LivesWidget>(ButtonOpenGetLives.GetMore), "lives");

    /// <summary>The same for lives that a mode gives.</summary>
    protected static Element Layout<T>(Action getMore)
        where T : LivesWidget, new() => Purse("heart", "", true, 150).Named("Lives").Over(.5f, 1, Chip("white", "", "", 25).Named("Timer"), 0, 12).Add<T>()
        .Do(static o =>
        {
            var widget = o.Get<LivesWidget>()!;
            widget.AddLivesButton = o.Child("More");
            widget.LivesCountLabel = o.GetBelow<Label>(true);
            widget.TimerLabel = o.Child("Timer")!.GetBelow<Label>(true);
            widget._heart = o.AllBelow<PictureWidget>(true).Find(static picture => picture.PictureName == "heart");
            (widget.Anim, widget.animTrigger) = CurrencyWidget.Pulse(o);
        })
        .OnClick(getMore);

    /// <summary>In its two largest units; "" for no time.</summary>
    public static string TimeText(int seconds) => seconds < 1 ? "" : LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(seconds);

    /// <summary>While rewards fly in, the time doesn't change under them.</summary>
    public void DisableTimerForSeconds(float seconds)
    {
        if (_disableRoutine is not { IsDone: false }) _disableRoutine = StartRoutine(Pause(seconds));
    }

    public void ForceEnableTimer()
    {
        _disableRoutine?.Stop();
        _disableRoutine = null;
        _livesHUDTimerEnabled = true;
    }

    public void UpdateLives()
    {
        var count = GetLivesCount();
        var isEndless = InfiniteLivesActive();
        if (LivesCountLabel.Exists())
        {
            LivesCountLabel.Object.IsActive = !isEndless;
            var text = count.ToString(CultureInfo.InvariantCulture);
            if (LivesCountLabel.Text != text)
            {
                if (LivesCountLabel.Text != "" && Anim.Exists() && animTrigger != "") Anim.SetTrigger(animTrigger);
                LivesCountLabel.Text = text;
            }
        }

        Show(EmptyHeart, count == 0);
        Show(InfiniteHeart, count > 0 && isEndless);
        Show(FullHeart, count > 0 && !isEndless);
        if (_heart.Exists()) _heart.PictureName = count == 0 ? "heart-empty" : isEndless ? "heart-endless" : "heart";
        ShowAddButton(count == 0 || !isEndless && !AreLivesFull());
        if (_livesHUDTimerEnabled) ShowTime();
    }

    protected virtual int GetLivesCount() => GameLivesManager.Instance.OrNull()?.GetLivesCount() ?? 0;
    protected virtual bool InfiniteLivesActive() => GameLivesManager.Instance.OrNull()?.InfiniteLivesActive() ?? false;
    protected virtual bool AreLivesFull() => GameLivesManager.Instance.OrNull()?.AreLivesFull() ?? false;
    protected virtual int GetUnlimitedLifeTimeRemaining() => GameLivesManager.Instance.OrNull()?.GetUnlimitedLifeTimeRemaining() ?? 0;
    protected virtual int GetTimeUntilNextLife() => GameLivesManager.Instance.OrNull()?.GetTimeUntilNextLife() ?? 0;

    protected override void OnFirstRun()
    {
        GameNotifications.LivesChanged += UpdateLives;
        UpdateLives();
        StartRoutine(UpdateLivesTimer());
    }

    protected override void OnDestroyed() => GameNotifications.LivesChanged -= UpdateLives;

    private static void Show(SceneObject? thing, bool isShown)
    {
        if (thing.Exists()) thing.IsActive = isShown;
    }

    private void ShowAddButton(bool isShown)
    {
        Show(AddLivesButton, isShown);
        Show(OverlayButton, !isShown);
    }

    private void ShowTime()
    {
        if (TimerLabel.Exists())
            TimerLabel.Text = !AreLivesFull() ? TimeText(GetTimeUntilNextLife())
                : InfiniteLivesActive() ? TimeText(GetUnlimitedLifeTimeRemaining())
                : QLoc.T("Dialogs", "Lives_Full");
    }

    private IEnumerator UpdateLivesTimer()
    {
        while (TimerLabel.Exists())
        {
            while (!_livesHUDTimerEnabled) yield return null;
            UpdateLives();
            yield return Wait.UnscaledSeconds(1);
        }
    }

    private IEnumerator Pause(float seconds)
    {
        _livesHUDTimerEnabled = false;
        yield return Wait.Seconds(seconds);
        _livesHUDTimerEnabled = true;
        _disableRoutine = null;
    }
}
