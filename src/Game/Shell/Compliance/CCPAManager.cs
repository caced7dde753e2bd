/// <summary>Whether the law lets this player forbid that his data is sold; the publisher's experiment says so.</summary>
public sealed class CCPAManager : Manager<CCPAManager>
{
    private const string EXPERIMENT = "ccpa_all_games";

    private State currentState = State.Holdout;

    public enum State
    {
        OptedOut = 0,
        OptedIn = 1,
        InCaNoStatus = 2,
        Control = 3,
        Holdout = 4,
    }

    public bool IsCCPAButtonVisible() => currentState is State.OptedOut or State.OptedIn or State.InCaNoStatus;

    public string GetCCPAButtonText() => currentState switch
    {
        State.OptedOut => QLoc.T2("Dialogs", "GameSettings_CCPA1"),
        State.OptedIn or State.InCaNoStatus => QLoc.T2("Dialogs", "GameSettings_CCPA2"),
        _ => "",
    };

    public void TrackCCPAButtonClick() => StatManager.TrackCount("ccpa", "data_request", "button_click", 0);

    protected override void OnCreated()
    {
        base.OnCreated();
        VarioManager.VarioInitialized += OnVarioInitialized;
    }

    protected override void OnDestroyed() => VarioManager.VarioInitialized -= OnVarioInitialized;

    private void OnVarioInitialized() => currentState = VarioManager.Instance.OrNull()?.GetExperimentVariant(EXPERIMENT) switch
    {
        "OptedOut" => State.OptedOut,
        "OptedIn" => State.OptedIn,
        "InCaNoStatus" => State.InCaNoStatus,
        "control" => State.Control,
        _ => State.Holdout,
    };
}
