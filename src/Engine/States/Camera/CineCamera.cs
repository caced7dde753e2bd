/// <summary>A camera of a cut-scene: off until somebody finds it by its id, and back in its first place each time.</summary>
public class CineCamera : Component
{
    public string id = "";

    private static List<CineCamera> registeredCineCams = [];

    private Vector3? originalPosition;
    private Quaternion? originalRotation;
    private float? originalFieldOfView;

    /// <summary>Its animation has ended.</summary>
    public bool IsDone { get; private set; }

    /// <summary>Hands each camera of that id to the callback.</summary>
    public static void Find(string id, Action<CineCamera> callback)
    {
        foreach (var camera in registeredCineCams.ToArray())
            if (camera.Exists() && id != "" && camera.id == id) callback(camera);
    }

    public static bool IsCineCamPresent(string camid) => registeredCineCams.Exists(camera => camera.id == camid);

    /// <summary>By itself when it is created; for whoever gives it its id only then, once more.</summary>
    public void Register()
    {
        if (registeredCineCams.Contains(this)) return;
        registeredCineCams.Add(this);
        Object.IsActive = false;
    }

    public void Rebind()
    {
        IsDone = false;
        Object.LocalPosition = originalPosition ??= Object.LocalPosition;
        Object.LocalRotation = originalRotation ??= Object.LocalRotation;
        if (Get<Camera>() is { } camera) camera.FieldOfView = originalFieldOfView ??= camera.FieldOfView;
    }

    // Called by its animation

    public void PlaySound(string soundId)
    {
        if (soundId != "") JXEngineNotifications.RaiseAudio(soundId);
    }

    public void SetDoneTrigger() => IsDone = true;

    protected override void OnCreated() => Register();

    protected override void OnDestroyed() => registeredCineCams.Remove(this);
}
