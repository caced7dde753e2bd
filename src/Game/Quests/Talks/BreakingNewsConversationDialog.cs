/// <summary>A talk that has to be heard out.</summary>
public class BreakingNewsConversationDialog : ConversationDialog
{
    public override void OnHardwareBackButtonPressed(BackButtonFlags flags) => flags.BackButtonEnabled = false;
}
