using System.Collections;

/// <summary>Lets speak whoever waits for a quiet moment at home, the quests last: one between two levels.</summary>
public sealed class DialogQueuePump : Component
{
    protected override void OnFirstRun() => StartRoutine(Watch());

    private static IEnumerator Watch()
    {
        var pause = Wait.Seconds(1);
        while (true)
        {
            yield return pause;
            if (!IsQuiet()) continue;
            yield return pause;
            if (IsQuiet() && JXGlobals.GetManager<DialogQueue>() is { } queue && (queue.PumpQueue(DialogQueue.DialogType.CUSTOM) || queue.PumpQueue(DialogQueue.DialogType.QUEST))) ByItself.Take();
        }
    }

    private static bool IsQuiet() => !ByItself.HasCome && ZoneEnd.IsQuiet() && ZoneEnd.Waiting == null;
}
