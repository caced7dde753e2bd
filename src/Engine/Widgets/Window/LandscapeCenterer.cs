/// <summary>Moves an object so that one of its points lies where the object was put: another point in a high window than in a wide one.</summary>
public sealed class LandscapeCenterer : Component
{
    public SceneObject? CenterPortrait;
    public SceneObject? CenterLandscape;

    /// <summary>Something else puts the object in its place anew each frame.</summary>
    public bool OverrideEveryFrame = true;

    private Vector3 _spawnPos;

    protected override void OnFirstRun() => _spawnPos = Object.LocalPosition;

    protected override void OnLateFrame()
    {
        if (!OverrideEveryFrame) Object.LocalPosition = _spawnPos;
        var center = !JXUIHelper.IsLandscape ? CenterPortrait : CenterLandscape;
        if (center.Exists()) Object.LocalPosition -= center.LocalPosition;
    }
}
