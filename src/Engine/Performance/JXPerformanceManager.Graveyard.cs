/// <summary>What has had its day is switched off at once and destroyed later, many together.</summary>
public partial class JXPerformanceManager
{
    public const int kGraveyardObjectLimit = 100;

    private const string GraveyardName = "ObjectGraveyard";

    private readonly List<DelayedDestroyObject> _objectDelayedDestructionList = [];
    private readonly List<DelayedDestroyObject> _objectKillList = [];
    private SceneObject? _graveyardObject;
    private int _graveyardObjectCount;

    public void CreateGraveyardObject()
    {
        DumpGraveyard();
        _graveyardObject = new SceneObject(GraveyardName);
        Scenes.Keep(_graveyardObject);
    }

    public void DumpGraveyard()
    {
        _graveyardObject.OrNull()?.Destroy();
        _graveyardObject = null;
        _graveyardObjectCount = 0;
    }

    /// <summary>Without a graveyard it is destroyed after the delay.</summary>
    public void KillObject(SceneNode? thing, float delay = 0)
    {
        if (!_graveyardObject.Exists())
        {
            if (!thing.Exists()) return;
            if (delay > 0) thing.DestroyAfter(delay);
            else thing.Destroy();
        }
        else if (delay != 0)
        {
            _objectDelayedDestructionList.Add(new(thing) { Delay = delay });
        }
        else
        {
            Bury(thing, _graveyardObject);
        }
    }

    protected override void OnFrame()
    {
        if (_objectDelayedDestructionList.Count == 0) return;
        _objectKillList.Clear();
        foreach (var dying in _objectDelayedDestructionList)
            if ((dying.Delay -= Time.deltaTime) < 0) _objectKillList.Add(dying);
        foreach (var dying in _objectKillList)
        {
            _objectDelayedDestructionList.Remove(dying);
            KillObject(dying.Thing);
        }
    }

    private void Bury(SceneNode? thing, SceneObject graveyard)
    {
        if (thing.Exists() && thing is Component component)
        {
            component.Object.IsActive = false;
            component.Object.SetParent(graveyard);
        }

        if (!thing.Exists() || thing is not SceneObject dead) return;
        dead.IsActive = false;
        dead.SetParent(graveyard);
        TinyTweenManager.Instance.OrNull()?.KillTweensAssociatedToObject(dead);
        if (++_graveyardObjectCount >= kGraveyardObjectLimit) CreateGraveyardObject();
    }

    private sealed class DelayedDestroyObject(SceneNode? thing)
    {
        public SceneNode? Thing => thing;
        public float Delay { get; set; }
    }
}
