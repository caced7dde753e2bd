using System.Collections;
using static DialogQueue;

/// <summary>Lets speak whoever waits for a quiet moment at home, the quests last: one between two levels, beside what has ended.</summary>
public sealed class DialogQueuePump : Component
{
    protected override void OnFirstRun()
    {
        GameNotifications.OnRoomScenesLoadCompletePost += ByItself.BeginArrival;
        StartRoutine(Watch());
    }

    protected override void OnDestroyed() => GameNotifications.OnRoomScenesLoadCompletePost -= ByItself.BeginArrival;

    private static IEnumerator Watch()
    {
        var pause = Wait.Seconds(1);
        while (true)
        {
            yield return pause;
            if (!IsQuiet()) continue;
            yield return pause;
            if (!IsQuiet() || DialogQueue.Instance.OrNull() is not { } queue) continue;
            if (HasNews(queue)) yield return ByItself.Announce();
            if (!IsQuiet()) continue;
            // An errand that has just been done is no surprise, whenever that is.
            if (ByItself.Least is { } least && queue.PumpQueue(DialogType.CUSTOM, least) || !ByItself.HasCome && queue.PumpQueue(DialogType.QUEST))
                ByItself.Take();
            else ByItself.LeaveUnused();
        }
    }

    private static bool HasNews(DialogQueue queue) =>
        ByItself.Least is { } least && queue.IsWaiting(least, DialogType.CUSTOM)
            || !ByItself.HasCome && queue.IsWaiting(DialogQueuePriority.CUSTOM, DialogType.QUEST);

    private static bool IsQuiet() =>
        !ByItself.IsHandBusy
            && !Greeting.IsComing
            && ZoneEnd.IsQuiet()
            && ZoneEnd.Waiting == null
            && RoomSpeechBubbleManager.Instance.OrNull() is not { IsSpeaking: true }
            && FactoryRevealManager.Instance.OrNull() is not { OpeningOrQueuedDialog: true };
}
