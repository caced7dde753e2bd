namespace Stage;

/// <summary>Lets a scroll view come to rest with one of the children in its middle.</summary>
public class CenterOnChild : Component
{
    public event Action<SceneObject?>? Centered;

    /// <summary>It is on its way there.</summary>
    public event Action? Finished;

    public float SpringStrength { get; set; } = 8;

    public SceneObject? CenteredChild { get; }

    /// <summary>Chooses the child that is nearest now.</summary>
    public void Recenter() => throw new NotImplementedException();

    public void CenterOn(SceneObject child) => throw new NotImplementedException();

    protected void RaiseCentered(SceneObject? child) => Centered?.Invoke(child);

    protected void RaiseFinished() => Finished?.Invoke();
}
