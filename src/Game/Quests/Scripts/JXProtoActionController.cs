using System.Globalization;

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

    /// <summary>It is over, whatever it still wanted to do.</summary>
    internal void GiveUp() => _isComplete = HasFinished = true;

    public void Restart() => HasStarted = _isComplete = HasFinished = false;

    protected void Complete(bool isComplete = true) => _isComplete = isComplete;

    // What the record says at a place from 1 to 9

    protected string GetText(int parameter) => Data.GetParam(parameter) ?? "";

    protected float GetFloat(int parameter, float defaultValue = 0) =>
        OrvaneConvert.TryParseFlexible<float>(GetText(parameter), out var value) ? value : defaultValue;

    protected int GetInt(int parameter, int defaultValue = 0) =>
        int.TryParse(GetText(parameter), CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    /// <summary>Only "1" is yes.</summary>
    protected bool GetBool(int parameter, bool defaultValue = false) => GetText(parameter) is { Length: > 0 } text ? text == "1" : defaultValue;
}
