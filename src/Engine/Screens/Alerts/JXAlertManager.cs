/// <summary>What is new for the player: ids, each with a category. Badges and arrows follow it; it is saved with the game.</summary>
public class JXAlertManager : Component, IUserBlobCallbacks2
{
    private static JXAlertManager? _instance;

    private readonly OrderedDictionary<string, string?> _alerts = [];

    public static JXAlertManager? Instance => _instance.OrNull();

    // While there is no manager, nothing is new.

    public static void AddAlert(string id, string category) => Instance.OrNull()?.Add(id, category);

    public static void RemoveAlertById(string id) => Instance.OrNull()?.RemoveById(id);

    public static void RemoveAlertsByCategory(string category) => Instance.OrNull()?.RemoveByCategory(category);

    public static bool AlertExistsForId(string id) => Instance.OrNull()?.ExistsForId(id) == true;

    public static int NumAlertsForCategory(string category) => Instance.OrNull()?.NumForCategory(category) ?? 0;

    public static int NumAlertsForClassName(string className) => Instance.OrNull()?.NumForClassName(className) ?? 0;

    /// <summary>An id that is there already keeps its category; whoever waits for it hears of it again.</summary>
    public void Add(string id, string category)
    {
        if (_alerts.TryAdd(id, category)) RaiseAlertsAndSave();
        JXEngineNotifications.RaiseAlertAdd(id, category);
    }

    public void RemoveById(string id)
    {
        if (_alerts.Remove(id)) RaiseAlertsAndSave();
    }

    public void RemoveByCategory(string category)
    {
        var count = _alerts.Count;
        for (var i = count - 1; i >= 0; i--)
            if (_alerts.GetAt(i).Value == category) _alerts.RemoveAt(i);
        if (_alerts.Count < count) RaiseAlertsAndSave();
    }

    public bool ExistsForId(string id) => _alerts.ContainsKey(id);

    public bool AlertExistsForIdAndCategory(string id, string category) => _alerts.TryGetValue(id, out var own) && own == category;

    public int NumForCategory(string category) => _alerts.Values.Count(own => own == category);

    /// <summary>Alerts whose ids are those of records of that kind.</summary>
    public int NumForClassName(string className) =>
        _alerts.Keys.Count(id => JXProtoDatabase.GetDataByID(id) is { } record && JXClassHelper.IsOfTypeRepresentedByString(record, className));

    public void RaiseAlertsAndSave()
    {
        JXEngineNotifications.RaiseAlertManagerUpdate();
        SavedGame.RequestSaveUserBlob();
    }

    public virtual BlobSaveDictionary? GetBlobDataToSave()
    {
        var section = new BlobSaveDictionary();
        foreach (var (id, category) in _alerts) section.Add(id, category);
        return section;
    }

    public virtual void RestoreFromBlobData(JsonMap data)
    {
        _alerts.Clear();
        foreach (var (id, category) in data) _alerts[id] = category as string;
    }

    protected override void OnCreated()
    {
        _instance = this;
        SavedGame.Current.OrNull()?.RegisterComponentForUserBlob(this);
    }

    protected override void OnDestroyed()
    {
        if (_instance == this) _instance = null;
    }
}
