/// <summary>For a tap from now on, or until the seconds are over.</summary>
public sealed class WaitForPressAnywhereAction(JXProtoAction data) : WaitForMarkAction(data)
{
    private float _secondsLeft;

    public override void Start()
    {
        base.Start();
        _secondsLeft = GetFloat(1);
        if (Lessons.Exists()) Lessons.JustTapped = false;
        FTUENotifDialog.OfferToGoOn();
    }

    protected override bool Take(FTUEManager lessons)
    {
        (var was, lessons.JustTapped) = (lessons.JustTapped, false);
        return was || (_secondsLeft > 0 && (_secondsLeft -= Time.deltaTime) <= 0);
    }
}
