/// <summary>The settings: the values of some are paths of dialogs' templates.</summary>
[AttributeUsage(AttributeTargets.Class)]
public class ProtoSettingValidator : DataValidatorAttribute
{
    public static readonly string[] TYPE_DIALOG_PATH_IDS =
        ["EventBoardNoEventDialogId", "EventBoardBonusEventDialogId", "EventBoardGoalEventDialogId", "EventBoardFTUEDialogId"];
}
