using System.Collections;

/// <summary>Lets the quests speak when nothing else does: at home, and one at a time.</summary>
public sealed class DialogQueuePump : Component
{
    protected override void OnFirstRun() => StartRoutine(Watch());

    private static IEnumerator Watch()
    {
        var pause = Wait.Seconds(1);
        while (true)
        {
            yield return pause;
            if (!ZoneEnd.IsQuiet() || ZoneEnd.Waiting != null) continue;
            yield return pause;
            if (ZoneEnd.IsQuiet() && ZoneEnd.Waiting == null) JXGlobals.GetManager<DialogQueue>()?.PumpQueue(DialogQueue.DialogType.QUEST);
        }
    }
}
