using System.Collections;

/// <summary>The plan of the house opens and shows the room that is new. Where it can't open, the script goes on.</summary>
public sealed class RevealNewZoneMinimap(JXProtoAction data) : JXProtoActionController(data)
{
    private MinimapDialog? _map;
    private float _secondsLeft;

    public override void Start()
    {
        _secondsLeft = GetInt(2);
        _map = MinimapDialog.ShowDialog(GetInt(1));
        if (!_map.Exists()) Complete();
    }

    public override void Update()
    {
        if (_map.Exists() && (_secondsLeft -= Time.deltaTime) > 0) return;
        if (_map.Exists()) _map.StartRoutine(Reveal(_map, GetInt(1)));
        Complete();
    }

    private static IEnumerator Reveal(MinimapDialog map, int zone)
    {
        yield return map.crRevealZone(zone, true, false, 0);
        map.ForceClose();
    }
}
