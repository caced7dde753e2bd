using System.Collections;

/// <summary>A small thing that pops out of a reward and flies to where the player keeps it.</summary>
public partial class JXDoober : Component
{
    public float DispersalTime = 0.5f;
    public Vector2 DisperseOffset = new(50, 150);
    public float PauseTime = 0.1f;
    public float CollectionTime = 1;
    public float CollectScale = 0.1f;
    public Ease TweenType = Ease.InExpo;

    /// <summary>Its place in its series; each flies a little differently.</summary>
    public int Index { get; set; }

    /// <summary>Flies the pickups of each reward in turn; a reward is the player's when the first of them arrives.</summary>
    public static IEnumerator SpawnDoobers(
        List<DooberInfo> infos, Template? template = null, Action? reachTargetCallback = null, Action<SceneObject, DooberParams, int>? preSpawnCallback = null) =>
        throw new NotImplementedException();

    public static IEnumerator SpawnDoobers(
        DooberParams parameters, Template? template = null, Action? reachTargetCallback = null, Action<SceneObject, DooberParams, int>? preSpawnCallback = null,
        SceneObject? customParent = null, bool useGenericTemplate = false) => throw new NotImplementedException();

    /// <summary>Something that is there already flies.</summary>
    public static IEnumerator SpawnDoobersFromGameObject(
        DooberParams parameters, SceneObject thing, Action? reachTargetCallback = null, Action<SceneObject, DooberParams, int>? preSpawnCallback = null,
        SceneObject? customParent = null) => throw new NotImplementedException();

    public static void ControlDoober(DooberParams parameters, SceneObject? thing, int index = 0, Action? reachTargetCallback = null, SceneObject? customParent = null) =>
        throw new NotImplementedException();

    public static SceneObject? GetDooberTarget(string? resourceName = null) => throw new NotImplementedException();

    public static Vector3 GetDooberTargetFromWorld(Vector3 position) => throw new NotImplementedException();

    public static SceneObject? GetDefaultParent() => throw new NotImplementedException();

    public static IEnumerator GrantCurrencyOverTime(DooberInfo? reward, float interval, int total, Action? completionCallback = null) => throw new NotImplementedException();

    public void Collect(
        Vector3 targetPosition, Action? doneCallback = null, string? flySoundId = null, bool kill = true, Ease? ease = null, bool curveUp = false) =>
        throw new NotImplementedException();

    public void CustomCollect(DooberParams parameters, Action? arrivalCallback = null, SceneObject? customParent = null) => throw new NotImplementedException();

    public void KillDoober()
    {
        if (this.Exists()) Object.Destroy();
    }
}
