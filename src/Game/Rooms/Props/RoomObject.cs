using System.Collections;

/// <summary>A thing of a room that moves now and then by itself, and when it is touched.</summary>
public sealed class RoomObject : RoomTouchDelegate
{
    public Animator? Anim;
    public string[] IdleAnimTriggers = [];
    public string[] TouchAnimTriggers = [];
    public float RandomWaitTimeMinSec = 5;
    public float RandomWaitTimeMaxSec = 15;

    private readonly RoutineHandle _idle = new();

    public override bool OnTouch(JXGestureEvent gesture, SceneObject thing)
    {
        if (TouchAnimTriggers.Length == 0) return false;
        if (gesture is JXFingerHoverEvent hover) return LightUp(hover);
        if (gesture is not JXTapEvent) return false;
        PlayAnimTriggerRandom(TouchAnimTriggers);
        RestartIdleAnim();
        return true;
    }

    public void PlayAnimTriggerRandom(string[] triggers)
    {
        if (triggers.Length > 0) PlayAnimTrigger(triggers[Random.Shared.Next(triggers.Length)]);
    }

    /// <summary>What it is doing already isn't begun anew.</summary>
    public void PlayAnimTrigger(string trigger)
    {
        if (Anim.Exists() && Anim.StateName != trigger) Anim.SetTrigger(trigger);
    }

    public void RestartIdleAnim() => _idle.Start(Idle(), this);

    protected override void OnFirstRun()
    {
        if (!Anim.Exists()) Anim = Get<Animator>();
        RestartIdleAnim();
    }

    private IEnumerator Idle()
    {
        while (true)
        {
            yield return Wait.Seconds(float.Lerp(RandomWaitTimeMinSec, RandomWaitTimeMaxSec, Random.Shared.NextSingle()));
            PlayAnimTriggerRandom(IdleAnimTriggers);
        }
    }
}
