/// <summary>
/// A thing whose movement somebody else leads: it stands at the moment of its animation that it is told, and rests again when it is told nothing.
/// </summary>
public class PuppetAnimation : Component
{
    public string id = "";

    /// <summary>It is there only while it is led.</summary>
    public bool hideSelf;

    private int ttl;

    private static event Action<string, Action<PuppetAnimation>>? Asked;

    public float normalizedTime { get; private set; }

    /// <summary>Hands over all of that name.</summary>
    public static void Find(string id, Action<PuppetAnimation> callback) => Asked?.Invoke(id, callback);

    /// <summary>Whole rounds don't count.</summary>
    public static void SetValue(string id, float value) => Find(id, puppet => puppet.SetNormalizedTime(value % 1));

    public void SetNormalizedTime(float value)
    {
        if (Get<ClipPlayer>() is not { Clips: [var clip, ..] } player) return;
        (IsEnabled, ttl, normalizedTime) = (true, 1, value);
        if (hideSelf) Object.IsActive = true;
        player.Play(clip.Name);
        player.Time = value * clip.Seconds;
        player.Sample();
        player.Stop();
    }

    protected override void OnCreated() => Asked += Answer;

    protected override void OnDestroyed() => Asked -= Answer;

    protected override void OnFrame()
    {
        if (--ttl >= 0) return;
        IsEnabled = false;
        if (hideSelf) Object.IsActive = false;
    }

    private void Answer(string wanted, Action<PuppetAnimation> callback)
    {
        if (wanted == id) callback(this);
    }
}
