namespace CoreRack;

/// <summary>Keeps a trail on a moving piece, beside which it lies.</summary>
public sealed class RainbowTrail : RackBehaviour
{
    /// <summary>What it follows.</summary>
    public SceneObject? targetGO;

    private TrailRenderer? trailRenderer;

    /// <summary>It comes from somewhere else, and that way isn't to be drawn.</summary>
    private bool clearTrail;

    public void DoUpdate()
    {
        if (clearTrail)
        {
            trailRenderer.OrNull()?.Clear();
            clearTrail = false;
        }

        if (targetGO.Exists() && targetGO.IsActiveInScene) Object.LocalPosition = targetGO.LocalPosition;
        else Object.IsActive = false; // the piece has arrived: its picture may be another piece's soon
    }

    public System.Collections.IEnumerator Test()
    {
        yield return null;
        trailRenderer.OrNull()?.Clear();
    }

    protected override void OnEnabled() => clearTrail = true;

    protected override void OnFirstRun()
    {
        trailRenderer = Get<TrailRenderer>();
        StartUpdateRoutine(DoUpdate, 1);
    }
}
