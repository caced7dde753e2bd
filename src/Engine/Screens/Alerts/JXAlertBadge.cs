/// <summary>A small mark on a button: how many new things there are, or just that there is one. Without any it is hidden.</summary>
public class JXAlertBadge : Component
{
    public enum AlertType
    {
        /// <summary>The badge's number is set from outside.</summary>
        Manual = 0,

        ID = 1,
        Category = 2,
        ClassName = 3,
    }

    public AlertType type;
    public string _key = "";
    public Label? counterLabel;
    public SceneObject? binaryIndicator;

    public string Key
    {
        get => _key;
        set
        {
            _key = value;
            AutoUpdate();
        }
    }

    public void AutoUpdate()
    {
        switch (type)
        {
            case AlertType.ID: UpdateToggleAlert(JXAlertManager.AlertExistsForId(_key)); break;
            case AlertType.Category: UpdateNumAlerts(JXAlertManager.NumAlertsForCategory(_key)); break;
            case AlertType.ClassName: UpdateNumAlerts(JXAlertManager.NumAlertsForClassName(_key)); break;
        }
    }

    public void UpdateNumAlerts(int count)
    {
        UpdateLabel(FormattableString.Invariant($"{count}"));
        if (binaryIndicator.Exists()) binaryIndicator.IsActive = false;
        Object.IsActive = count > 0;
    }

    public void UpdateToggleAlert(bool isOn)
    {
        Object.IsActive = isOn;
        if (!isOn) return;
        if (counterLabel.Exists()) counterLabel.Object.IsActive = false;
        if (binaryIndicator.Exists()) binaryIndicator.IsActive = true;
    }

    public void UpdateLabel(string text)
    {
        if (!counterLabel.Exists()) return;
        counterLabel.Object.IsActive = true;
        counterLabel.Text = text;
    }

    /// <summary>Also while it is hidden: it has to come back.</summary>
    protected override void OnFirstRun()
    {
        JXEngineNotifications.AlertManagerUpdate += AutoUpdate;
        AutoUpdate();
    }

    protected override void OnDestroyed() => JXEngineNotifications.AlertManagerUpdate -= AutoUpdate;
}
