/// <summary>Switches its object off a while after a clip has ended. The clip then stands at its beginning, ready for the next time.</summary>
public sealed class SelfDisableOnComplete : Component
{
    private const float NearlyOver = 0.999f;

    public ClipPlayer? ReferenceAnim;
    public string AnimName = "";
    public float WaitforSec;

    private float animCompleteTime;

    public bool Complete { get; private set; }

    protected override void OnFrame()
    {
        if (!ReferenceAnim.Exists()) return;
        if (ReferenceAnim.ClipName == AnimName && ReferenceAnim.Time >= ReferenceAnim.ClipLength * NearlyOver)
        {
            ReferenceAnim.Rewind();
            ReferenceAnim.Stop();
            (Complete, animCompleteTime) = (true, StageClock.Now);
        }

        if (!Complete || StageClock.Now <= animCompleteTime + WaitforSec) return;
        ReferenceAnim.Play(AnimName);
        Object.IsActive = false;
        Complete = false;
    }
}
