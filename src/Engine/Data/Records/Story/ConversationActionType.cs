public enum ConversationActionType
{
    Talk = 0,
    Enter = 1,
    Leave = 2,
    ChangeState = 3,
    ShowVideo = 4,
    ShowContractDialog = 5,
    ChangeBackground = 6,
    Add = 7,
    CloseButtonSetActive = 8,
    PlaySound = 9,
}
