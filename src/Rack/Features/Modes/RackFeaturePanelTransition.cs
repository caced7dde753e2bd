using System.Collections;

namespace CoreRack;

/// <summary>A level of several screens can have something of its own between them. The board goes on when that has ended, or after a while.</summary>
public sealed class RackFeaturePanelTransition(RackDef rackDef) : RackFeature(rackDef)
{
    private const string Key = "panelTransitionPrefab";
    private const string Folder = "PanelTransitions/";
    private const string None = "none";
    private const float UsualDeadline = 5;

    private bool _enabled;
    private string _templateName = None;
    private float _triggerDeadline = UsualDeadline;
    private PanelTransitionObject? _transitionObject;

    public override bool IsEnabled => _enabled;

    public override void Parse(RackScript script)
    {
        _enabled = script.Env.GetBool("customPanelTransition");
        _templateName = script.Env.Get(Key, None);
        _triggerDeadline = script.Env.GetFloat("panelTransitionDeadline", UsualDeadline);
    }

    public override IEnumerable<LevelFault> FindFaults(RackScript script)
    {
        if (_enabled && _templateName != None && Templates.Find(Folder + _templateName) == null)
            yield return new LevelFault(Key, $"the game has no transition \"{_templateName}\"");
    }

    public override void SetupRack(Rack rack)
    {
        _transitionObject = null;
        if (!_enabled || _templateName == None || rack.DisableGraphics) return;
        _transitionObject = JXAssetManager.LoadPrefab(Folder + _templateName)?.Copy().Get<PanelTransitionObject>();
    }

    public override void Initialize()
    {
        rack.Notifications.RackPostInitialize += OnRackInitialized;
        rack.Notifications.PanelChanged += OnPanelChanged;
        rack.Notifications.PanelTransitionTrigger += OnPanelTransitionTrigger;
    }

    public override void Unload()
    {
        rack.Notifications.RackPostInitialize -= OnRackInitialized;
        rack.Notifications.PanelChanged -= OnPanelChanged;
        rack.Notifications.PanelTransitionTrigger -= OnPanelTransitionTrigger;
        StopAllRoutines();
    }

    private void OnRackInitialized()
    {
        if (_transitionObject.Exists() && rack.Exists()) _transitionObject.Object.SetParent(rack.Object);
    }

    private void OnPanelChanged()
    {
        if (!_enabled) return;
        StopAllRoutines();
        StartRoutine(CountDown());
        if (!_transitionObject.Exists()) return;
        _transitionObject.Trigger();
        rack.Notifications.RaisePanelTransitionStateChanged(true);
    }

    private IEnumerator CountDown()
    {
        yield return new WaitForSeconds(_triggerDeadline);
        if (_transitionObject.OrNull() is not { HasTriggered: true }) OnPanelTransitionTrigger();
    }

    private void OnPanelTransitionTrigger()
    {
        if (!_enabled || !rack.Exists()) return;
        rack.Notifications.RaisePanelTransitionStateChanged(false);
        rack.PanelTransitionRequested = true;
        rack.EndOfTurn(false, false);
    }
}
