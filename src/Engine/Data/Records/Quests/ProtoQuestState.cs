public enum ProtoQuestState
{
    Idle = 0,
    Active = 1,
    Complete = 2,
}
