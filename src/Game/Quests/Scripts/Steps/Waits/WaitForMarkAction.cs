/// <summary>Waits for something that <see cref="FTUEManager"/> has heard of. What happened before the step began counts, once.</summary>
public abstract class WaitForMarkAction(JXProtoAction data) : JXProtoActionController(data)
{
    /// <summary>Null: nobody would ever tell.</summary>
    protected FTUEManager? Lessons { get; private set; }

    public override void Start()
    {
        Lessons = FTUEManager.Instance;
        if (!Lessons.Exists()) Complete();
    }

    public override void Update()
    {
        if (Lessons.Exists() && Take(Lessons)) Complete();
    }

    /// <summary>True when it has happened; then the mark is taken away.</summary>
    protected abstract bool Take(FTUEManager lessons);
}
