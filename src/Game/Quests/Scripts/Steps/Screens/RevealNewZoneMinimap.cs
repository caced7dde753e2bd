using System.Collections;

/// <summary>Shows on the plan of the house that a room has opened. The script goes on meanwhile.</summary>
public sealed class RevealNewZoneMinimap(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Start()
    {
        if (MinimapDialog.ShowDialog(GetInt(1)) is { } map) map.StartRoutine(Reveal(map));
        else Complete();
    }

    private IEnumerator Reveal(MinimapDialog map)
    {
        yield return Wait.Seconds(GetInt(2));
        Complete();
        yield return map.crRevealZone(GetInt(1), true, false, 0);
        map.ForceClose();
    }
}
