/// <summary>Its button at home.</summary>
public sealed partial class ZuzuvevedezUrizivFeatureManager : IEventAtHome
{
    bool IEventAtHome.IsAtHome => State == ContestState.Active ? SecondsLeft > 0 : Result != null;

    string IEventAtHome.Icon => "event-boats";

    string IEventAtHome.TitleKey => "CC_Title";

    long IEventAtHome.EndTimestamp => Find()?.EndTimestamp ?? 0;

    bool IEventAtHome.IsNew => !SeenInfoDialog;

    bool IEventAtHome.HasGift => Result != null || (State == ContestState.Active && PassedMilestones().Count > 0);

    void IEventAtHome.OpenFromHome() => OpenMainDialog();
}
