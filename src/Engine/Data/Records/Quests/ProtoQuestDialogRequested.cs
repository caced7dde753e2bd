public enum ProtoQuestDialogRequested
{
    None = 0,
    Intro = 1,
    Expired = 2,
}
