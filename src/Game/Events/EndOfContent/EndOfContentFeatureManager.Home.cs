/// <summary>Its button at home.</summary>
public sealed partial class EndOfContentFeatureManager : IEventAtHome
{
    bool IEventAtHome.IsAtHome => HasKitchen;

    string IEventAtHome.Icon => "event-recipes";

    string IEventAtHome.TitleKey => "EOC_Title";

    long IEventAtHome.EndTimestamp => RecipeProgressManager.RolloverTime;

    /// <summary>When he can cook again is nearer to him than the end of the week.</summary>
    long IEventAtHome.NextTimestamp => State == RecipeState.Cooldown ? RecipeProgressManager.CooldownEndDate : RecipeProgressManager.RolloverTime;

    bool IEventAtHome.ComesAgain => State == RecipeState.Cooldown;

    bool IEventAtHome.IsNew => !_seenInfoDialog;

    bool IEventAtHome.HasGift => State == RecipeState.Reward || BoxManager.FullBox != null;

    void IEventAtHome.OpenFromHome() => OpenMainDialog();
}
