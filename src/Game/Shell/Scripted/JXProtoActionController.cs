/// <summary>One running step of a script. Each kind is a class, and a record asks for it by the name of that class.</summary>
public abstract class JXProtoActionController(JXProtoAction data)
{
    private bool _isComplete;

    public JXProtoAction Data { get; } = data;

    /// <summary>The script that it belongs to.</summary>
    public JXActionSequence? Sequence { get; set; }

    /// <summary>The steps after it wait until it is complete.</summary>
    public bool Blocking { get; protected set; } = !data.nonBlocking;

    /// <summary>A step that clears it while it starts is started once more in the next frame.</summary>
    public bool HasStarted { get; set; }

    public bool HasFinished { get; private set; }

    /// <summary>A step that doesn't say how it starts is waited for, whatever its record says.</summary>
    public virtual void Start()
    {
        Blocking = true;
        HasStarted = true;
    }

    public virtual void Update() { }

    public virtual void LateUpdate() { }

    /// <summary>Its script passes it over from now on.</summary>
    public virtual void Finish() => HasFinished = true;

    public bool IsComplete() => _isComplete;

    public virtual void ForceComplete() => _isComplete = true;

    /// <summary>Its script is cut short: what must have happened by then happens now.</summary>
    public virtual void DebugForcePerform() { }

    public void Restart() => HasStarted = _isComplete = HasFinished = false;

    protected void Complete(bool isComplete = true) => _isComplete = isComplete;
}
