using System.Collections;

/// <summary>Shows on the plan of the house that a room has opened. The script goes on meanwhile.</summary>
public sealed class RevealNewZoneMinimap(JXProtoAction data) : JXProtoActionController(data)
{
    private MinimapDialog? _map;

    public override void Start()
    {
        _map = MinimapDialog.ShowDialog(GetInt(1));
        _map.OrNull()?.StartRoutine(Reveal(_map!));
    }

    /// <summary>Whoever closes the plan before has seen enough.</summary>
    public override void Update()
    {
        if (!_map.Exists()) Complete();
    }

    private IEnumerator Reveal(MinimapDialog map)
    {
        yield return Wait.Seconds(GetInt(2));
        Complete();
        yield return map.crRevealZone(GetInt(1), true, false, 0);
        map.ForceClose();
    }
}
