public enum QuestTaskType
{
    None = 0,
    Dummy = 1,
    GenericEvent = 2,
}
