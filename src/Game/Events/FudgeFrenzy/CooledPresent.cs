using System.Collections;

/// <summary>The layer's day has come since the player looked last: its present gets its colours before his eyes, once.</summary>
public sealed class CooledPresent : Component
{
    public const float Pale = .35f;

    private const float FirstLook = .5f;

    public FudgeFrenzyContext Cake = null!;

    protected override void OnFirstRun() => StartRoutine(Show());

    private IEnumerator Show()
    {
        var picture = Get<PictureWidget>()!;
        picture.Alpha = Pale;
        yield return Wait.Seconds(FirstLook);
        picture.Alpha = 1;
        Object.Punch(.35f, .6f);
        JXEngineNotifications.RaiseAudio("rux_main_giftbox_open");
        Cake.MarkDaySeen();
    }
}
