/// <summary>Its object is there only while a setting is on.</summary>
public class ABTestEnabler : Component
{
    public string Setting = "";

    protected override void OnCreated() => Object.IsActive = JXProtoDatabase.GetSetting(Setting);
}
