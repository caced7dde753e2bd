/// <summary>Tells the parts of a door which hint they show.</summary>
public class LoadingTransitionViewModel : ViewModelBase
{
    private const string Package = "Hints";

    /// <summary>What somebody else says already, in these very words.</summary>
    private static readonly Dictionary<LoadingTransitionController.LoadingTransitionScreenEnum, string> _saidElsewhere = new()
    {
        [LoadingTransitionController.LoadingTransitionScreenEnum.SugarMachine] = "FTUE_FirstSugar_1",
        [LoadingTransitionController.LoadingTransitionScreenEnum.SugarLoop] = "SugarMachine_OneAtATime",
        [LoadingTransitionController.LoadingTransitionScreenEnum.SugarSuper] = "SugarMachine_0_BoostUsage",
        [LoadingTransitionController.LoadingTransitionScreenEnum.SugarSuper2] = "SugarMachine_1_BoostUsage",
        [LoadingTransitionController.LoadingTransitionScreenEnum.SugarSuper3] = "SugarMachine_2_BoostUsage",
        [LoadingTransitionController.LoadingTransitionScreenEnum.GoldenTicket1] = "GoldenTicket_Story",
        [LoadingTransitionController.LoadingTransitionScreenEnum.GoldenTicket2] = "GoldenTicketRush-HelpDialog_Candle",
    };

    public LoadingTransitionController.LoadingTransitionScreenEnum ScreenType
    {
        get;
        set
        {
            field = value;
            Hint = HasHint ? PickText(value) : "";
            NotifyPropertyChanged(nameof(ScreenType));
            NotifyPropertyChanged(nameof(Hint));
            NotifyPropertyChanged(nameof(HasHint));
        }
    }

    public string Hint { get; private set; } = "";

    public bool HasHint => ScreenType != LoadingTransitionController.LoadingTransitionScreenEnum.None && HasText(ScreenType);

    /// <summary>Hints are offered as soon as somebody has written them.</summary>
    public static bool HasText(LoadingTransitionController.LoadingTransitionScreenEnum hint) =>
        _saidElsewhere.ContainsKey(hint) || QLoc.Exists(Package, hint.ToString());

    /// <summary>Any of those that somebody has written for it: Square, Square_2 and so on.</summary>
    private static string PickText(LoadingTransitionController.LoadingTransitionScreenEnum hint)
    {
        if (_saidElsewhere.TryGetValue(hint, out var key)) return QLoc.T("Dialogs", key);
        var count = 1;
        while (QLoc.Exists(Package, $"{hint}_{count + 1}")) count++;
        return QLoc.T(Package, Random.Shared.Next(count) is > 0 and var other ? $"{hint}_{other + 1}" : hint.ToString());
    }
}
