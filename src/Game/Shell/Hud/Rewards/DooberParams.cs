/// <summary>How a pickup flies: from where, to where, on which way, how fast, and how many of them.</summary>
public class DooberParams : Component
{
    public string PrefabPath = "";
    public SceneObject? StartTarget;
    public SceneObject? EndTarget;

    /// <summary>From the seconds of the flight to the share of the way; its last key ends the flight.</summary>
    public Curve? Position;

    public Curve? ScaleCurve;
    public Curve? AlphaCurve;

    /// <summary>It leaves and arrives along an edge of the screen.</summary>
    public bool PushTowardAxes;

    public DooberControlPoint[] ControlPoints = [];

    /// <summary>A part of one counts as a whole one.</summary>
    public float NumDoobersToSpawn = 1;

    public float DelayBetweenSpawns = 0.1f;
    public DooberSpawnPattern SpawnPattern;

    /// <summary>How far from the start they appear.</summary>
    public float SpawnParam1 = 1;

    public string TriggerNameToSendToEndTarget = "";
    public string InflightSfx = "";
    public string CollectSfx = "";
    public bool KillDoober = true;

    /// <summary>Each pickup flies by a copy, so that these can be changed for the next one meanwhile.</summary>
    public bool CloneParams;

    public object? Extra;

    /// <summary>Of one flight, in seconds.</summary>
    public float Duration => Position is { Keys: [.., var last] } ? last.Time : 0;

    /// <summary>Until the last one has arrived.</summary>
    public float TotalDuration => Duration + DelayBetweenSpawns * (NumDoobersToSpawn - 1);
}
